import { type Loaded, loads } from '@/common_plugin/load';
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import type { ModelBase } from '@/toolkit/model';
import { closePage } from '@/toolkit/page_container';
import { actionTypes, copyWith, effectTable, page, payload } from '@/toolkit/page_store';
import { DisplaySettingView } from './display_setting_view';

/** A column of ticks. */
export interface Tick<Entry> {
  title: string;
  field: keyof Entry;
  /** No more than two entries may have it. */
  isLimited?: true;
}

/** What the cashier page can show of a customer, and how that is kept. */
export interface DisplaySettingKind<Entry> {
  title: string;
  name: keyof Entry;
  ticks: readonly Tick<Entry>[];
  load(): Promise<Entry[]>;
  save(entries: readonly Entry[]): Promise<boolean>;
  /** Under which key the host gets what was saved. */
  resultKey: string;
}

export interface DisplaySettingState<Entry> {
  settingList: Loaded<unknown, Entry[]>;
}

const LIMIT = 2;

/** A page on which the store ticks what its cashier page shows. */
export function displaySettingPage<Entry extends ModelBase>(kind: DisplaySettingKind<Entry>) {
  const settingList = loads('settingList', kind.load);
  const DisplaySettingAction = actionTypes('DisplaySettingAction', {
    onUpdateItem: payload<{ entry: Entry; tick: Tick<Entry>; value: boolean }>(),
    saveSetting: payload(),
  });
  const effects = effectTable<DisplaySettingState<Entry>>()
    .on(DisplaySettingAction.onUpdateItem, ({ anchor, state, dispatch }, { entry, tick, value }) => {
      const ticked = state.settingList.value?.filter((other) => other[tick.field]) ?? [];
      if (tick.isLimited && value && ticked.length >= LIMIT)
        return KQToast.showError(anchor, '收银页最多展示2个');
      const changed = copyWith(entry, { [tick.field]: value } as Partial<Entry>);
      return dispatch(
        settingList.update((entries) => entries.map((other) => (other === entry ? changed : other))),
      );
    })
    .on(DisplaySettingAction.saveSetting, async ({ anchor, state }) => {
      const entries = state.settingList.value;
      // An empty list would clear the settings: it must be what the server has sent.
      if (!entries) return;
      await KQLoading.during(anchor, () => kind.save(entries));
      KQToast.showSuccess(anchor, '更新成功');
      closePage(anchor, { [kind.resultKey]: entries.map((entry) => entry.toJson({ nulls: true })) });
    });
  return page({
    initState: (): DisplaySettingState<Entry> => ({ settingList: settingList.initial() }),
    view: ({ state, dispatch }) => (
      <DisplaySettingView
        kind={kind}
        settingList={state.settingList}
        dispatch={dispatch}
        onTick={(entry, tick, value) => dispatch(DisplaySettingAction.onUpdateItem({ entry, tick, value }))}
        onSave={() => dispatch(DisplaySettingAction.saveSetting())}
      />
    ),
    loads: [settingList],
    effects,
  });
}
