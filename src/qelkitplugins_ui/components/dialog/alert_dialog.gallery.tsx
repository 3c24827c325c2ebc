/*
 * Shows the alert dialog with different sets of buttons, from the two presets down to none. The
 * buttons do nothing when pressed, so a dialog stays in view.
 */
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { KQCupertinoAlertDialog } from './kq_cupertino_alert_dialog';
import { KQCupertinoDialogAction } from './kq_cupertino_dialog_action';

const nothing = () => {};
const on = { padding: 24, background: '#aaa' };
/**
 * The label is also the key, so the labels within one dialog must differ.
 */
const action = (label: string) => (
  <KQCupertinoDialogAction onPressed={nothing} key={label}>
    {label}
  </KQCupertinoDialogAction>
);
/**
 * An empty list is passed as `false`: an empty array is truthy, and the dialog would still draw
 * the box for its actions.
 */
const dialog = (content: string, actions: string[]) => (
  <div style={on}>
    <KQCupertinoAlertDialog content={content} actions={actions.length > 0 && actions.map(action)} />
  </div>
);

export default {
  title: 'Alert dialog',
  states: {
    'the two preset buttons': () => (
      <div style={on}>
        <KQCupertinoAlertDialog
          content="日结后将结束本次营业，确定日结吗？"
          actions={
            <>
              <KQCupertinoDialogAction.minor onPressed={nothing} />
              <KQCupertinoDialogAction.major onPressed={nothing} />
            </>
          }
        />
      </div>
    ),
    'one button': () => dialog('网络已断开', ['知道了']),
    'two that are too wide for a row': () => dialog('该单据已被修改', ['放弃我的修改并重新加载', '继续编辑']),
    'three, one cut off': () =>
      dialog('该单据已被修改', ['重新加载', '继续编辑', '另存为一张新的单据并继续编辑它的商品明细']),
    'no button': () => dialog('请稍候', []),
  },
} satisfies GalleryEntry;
