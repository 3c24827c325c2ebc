/*
 * Shows the push button and the link button in the gallery: each size with each type, custom
 * colours, widths, reported presses and links. Most states are plain markup; only the one for
 * reports keeps state, to show what a press hands to its owner.
 */
import { useState } from 'preact/compat';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import type { KQButtonSize, KQButtonType } from './button_style';
import { KQButton } from './kq_button';
import { KQLinkButton } from './kq_link_button';

const types: KQButtonType[] = ['fill', 'ghost', 'minor', 'primary', 'icon', 'text'];
const sizes: KQButtonSize[] = [
  'small',
  'normal',
  'large',
  'large2x',
  'primarySmall',
  'primaryNormal',
  'primaryLarge',
];
const row = { display: 'flex', gap: 12, alignItems: 'center', marginBottom: 12 };

/**
 * One row for each size, one column for each type. The pressed look needs no state of its own
 * here: a button gets it while it is held.
 */
const Sizes = ({ state }: { state: 'normal' | 'disable' }) =>
  sizes.map((size) => (
    <div key={size} style={row}>
      {types.map((type) => (
        <KQButton key={type} size={size} type={type} title="保存" state={state} />
      ))}
    </div>
  ));

/**
 * The first button reports the state that it was tapped in, also while it is disabled. A tap, a
 * switch with the second button and another tap print "normal disable".
 */
function Reports() {
  const [reports, setReports] = useState<string[]>([]);
  const [disabled, setDisabled] = useState(false);
  const state = disabled ? 'disable' : 'normal';
  return (
    <div style={row}>
      <KQButton
        size="large"
        type="fill"
        title="提交"
        state={state}
        onPressed={(report) => setReports([...reports, report])}
      />
      <KQButton size="large" type="ghost" title="切换" onPressed={() => setDisabled(!disabled)} />
      <output>{reports.join(' ')}</output>
    </div>
  );
}

export default {
  title: 'Button',
  states: {
    normal: () => <Sizes state="normal" />,
    disabled: () => <Sizes state="disable" />,
    'custom colours': () => (
      <div style={row}>
        <KQButton size="large" type="fill" title="删除" customStyle={{ backgroundColor: '#d41f15' }} />
        <KQButton size="large" type="ghost" title="取消" customStyle={{ borderColor: '#d41f15' }} />
        <KQButton
          size="large"
          type="minor"
          title="停用"
          state="disable"
          customStyle={{ disableBackgroundColor: '#ffe7e6' }}
        />
      </div>
    ),
    // Sets a width too narrow for its title beside one with room to spare, an empty title, a long
    // title in a fixed width, and a button that fills the line.
    widths: () => (
      <>
        <div style={row}>
          <KQButton size="normal" type="ghost" title="窄" width={20} />
          <KQButton size="normal" type="ghost" title="二百宽" width={200} />
          <KQButton size="normal" type="ghost" title="" />
          <KQButton size="large2x" type="fill" title="提交并打印" width={120} />
        </div>
        <KQButton size="large2x" type="fill" title="占满整行" expanded />
      </>
    ),
    reports: () => <Reports />,
    // The box is wider than the texts, so that left and right alignment can be told apart.
    links: () => (
      <div style={{ width: 200 }}>
        <KQLinkButton text="查看" onPressed={() => {}} />
        <KQLinkButton text="查看唯一码" alignment="right" onPressed={() => {}} />
        <KQLinkButton text="查看唯一码" enabled={false} onPressed={() => {}} />
      </div>
    ),
  },
} satisfies GalleryEntry;
