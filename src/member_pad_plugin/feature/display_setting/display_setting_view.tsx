/*
 * Draws a settings table with a heading row of column titles, then a row for each entry with its
 * name and one checkbox per tick. The view keeps no state: a changed box goes out through onTick,
 * a press on the confirm button through onSave, and new values come back in settingList. The
 * heading and the rows both run over kind.ticks, which keeps each box under its title.
 */
import { type Loaded, LoadedView } from '@/common_plugin/load';
import { KQButton, KQCheckBox, KQCupertinoPageScaffold, KQNavigationBar } from '@/qelkitplugins_ui';
import type { Dispatch } from '@/toolkit/page_store';
import type { DisplaySettingKind, Tick } from './display_setting_page';
import style from './display_setting_view.module.css';

interface Props<Entry> {
  kind: DisplaySettingKind<Entry>;
  /**
   * An empty array is still a value, so the confirm button stays enabled for a list without rows;
   * it is disabled only while there is no value.
   */
  settingList: Loaded<unknown, Entry[]>;
  dispatch: Dispatch;
  /**
   * Gets the entry itself, since not every entry has an id to find it by.
   */
  onTick(entry: Entry, tick: Tick<Entry>, value: boolean): void;
  onSave(): unknown;
}

export function DisplaySettingView<Entry>({ kind, settingList, dispatch, onTick, onSave }: Props<Entry>) {
  return (
    <KQCupertinoPageScaffold
      navigationBar={<KQNavigationBar title="展示设置" hasBack backResult={false} />}
      foot={
        <KQButton
          title="确定"
          size="large2x"
          type="fill"
          expanded
          state={settingList.value ? 'normal' : 'disable'}
          onPressed={onSave}
        />
      }
    >
      <div className={style.body}>
        <div className={style.heading}>
          <span>{kind.title}</span>
          {kind.ticks.map(({ title }) => (
            <span key={title}>{title}</span>
          ))}
        </div>
        <div className={style.entries}>
          <LoadedView of={settingList} dispatch={dispatch}>
            {(entries) =>
              entries.map((entry, index) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: not all entries have an id, and they stay in order
                <div key={index} className={style.entry}>
                  <span>{String(entry[kind.name])}</span>
                  {kind.ticks.map((tick) => (
                    <span key={tick.title}>
                      <KQCheckBox
                        value={Boolean(entry[tick.field])}
                        aria-label={`${entry[kind.name]} ${tick.title}`}
                        onChanged={(value) => onTick(entry, tick, value)}
                      />
                    </span>
                  ))}
                </div>
              ))
            }
          </LoadedView>
        </div>
      </div>
    </KQCupertinoPageScaffold>
  );
}
