/*
 * Checks that the dialog's width and the wrapping of its button labels follow the text scale, read
 * from the computed styles.
 */
import { expect, it, onTestFinished } from 'vitest';
import { render } from '@/toolkit/render_for_test';
import { KQCupertinoAlertDialog } from './kq_cupertino_alert_dialog';
import { KQCupertinoDialogAction } from './kq_cupertino_dialog_action';

it.each([
  ['', '270px', 'nowrap'],
  ['1.5', '310px', 'normal'],
])('with texts enlarged by %j it is %s wide, and its labels wrap: %s', (scale, width, wrap) => {
  // Set before rendering, because the dialog takes the text scale just once, for its initial
  // state. 1.5 is above its limit of 1.4.
  document.body.style.zoom = scale;
  onTestFinished(() => {
    document.body.style.zoom = '';
  });
  const page = render(
    <KQCupertinoAlertDialog
      content="网络已断开"
      actions={<KQCupertinoDialogAction onPressed={() => {}}>重新加载并继续编辑</KQCupertinoDialogAction>}
    />,
  );
  expect(getComputedStyle(page.container.firstElementChild as Element).width).toBe(width);
  expect(getComputedStyle(page.getByRole('button').element()).whiteSpace).toBe(wrap);
});
