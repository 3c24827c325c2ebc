/*
 * Draws Layers over the shared appLayers in a real browser and checks how layers take and return
 * the focus, cover what lies below, close, and answer the system's back. Layers open from the
 * button or header `#anchor`, from an element inside another layer, or from null for the app
 * itself, which decides what they close with.
 */
import { expect, it } from 'vitest';
import { render } from '@/toolkit/render_for_test';
import { appLayers, keepOpen, Layers, openLayer } from './index';

const anchor = () => document.querySelector('#anchor');
const pressBack = () => appLayers.dismissTop();

function showPage() {
  // Closes even what is not dismissible, since `closeAll` goes straight to `close`. Otherwise the
  // shared stack would carry layers over from the test before.
  appLayers.closeAll();
  return render(
    <Layers stack={appLayers}>
      <button type="button" id="anchor">
        Below
      </button>
    </Layers>,
  );
}

it('a modal takes the focus, keeps it, answers, and gives the focus back', async () => {
  const page = showPage();
  (anchor() as HTMLElement).focus();
  const dialog = openLayer<string>(anchor(), { kind: 'modal', barrier: 'dimmed' }, (layer) => (
    <button type="button" onClick={() => layer.close('yes')}>
      Answer
    </button>
  ));
  await expect.element(page.getByText('Answer')).toBeVisible();
  // Tries to move the focus below the dialog: `focusin` fires during this call and puts it back on
  // the dialog's box, so the next line can check at once.
  (anchor() as HTMLElement).focus();
  expect(document.activeElement?.contains(page.getByText('Answer').element())).toBe(true);
  openLayer(anchor(), { kind: 'floating' }, () => (
    <input aria-label="Above" style={{ position: 'absolute', bottom: 0 }} />
  ));
  // The floating box comes after the dialog in the document, and `useKeptFocus` takes the focus
  // back only from what comes before.
  await page.getByLabelText('Above').click();
  await expect.element(page.getByLabelText('Above')).toHaveFocus();
  await page.getByText('Answer').click();
  expect(await dialog.closed).toBe('yes');
  await expect.element(page.getByText('Below')).toHaveFocus();
});

it('what opens covers all of the page, also what the page lifts above its own content', async () => {
  appLayers.closeAll();
  const page = render(
    <Layers stack={appLayers}>
      <header id="anchor" style={{ position: 'relative', zIndex: 9 }}>
        Bar
      </header>
    </Layers>,
  );
  const { left, top } = page.getByText('Bar').element().getBoundingClientRect();
  openLayer(anchor(), { kind: 'modal' }, () => <p>Modal</p>);
  await expect.element(page.getByText('Modal')).toBeVisible();
  // The header's zIndex of 9 must count only within the page's content. If it were compared with
  // the layers themselves, this point would hit the header.
  expect(document.elementFromPoint(left + 1, top + 1)?.closest('[data-layer]')).toBeTruthy();
});

it('a field that a page begins with gets the focus once the loading box above has gone', async () => {
  const page = showPage();
  (anchor() as HTMLElement).focus();
  const loading = openLayer(anchor(), { kind: 'modal', slot: 'loading' }, () => <p>Saving</p>);
  await expect.element(page.getByText('Saving')).toBeVisible();
  // As a page does that begins with typing.
  openLayer(anchor(), { kind: 'page' }, () => <input aria-label="Next" ref={(field) => field?.focus()} />);
  // Waits until the button that had the focus is hidden: a hidden element can't take it back,
  // which leaves it to the new page's field.
  await expect.element(page.getByText('Below')).not.toBeVisible();
  loading.close();
  await expect.element(page.getByLabelText('Next')).toHaveFocus();
});

it('a tap beside it closes a dialog only until something has changed in it', async () => {
  const page = showPage();
  const open = () =>
    openLayer(anchor(), { kind: 'modal', barrier: 'dimmed' }, () => <p id="dialog">Choose</p>);
  const tapBeside = async () => {
    await expect.element(page.getByText('Choose')).toBeVisible();
    (document.querySelector('[data-barrier]') as HTMLElement).click();
  };
  const left = open();
  await tapBeside();
  await left.closed;
  const changed = open();
  await expect.element(page.getByText('Choose')).toBeVisible();
  keepOpen(document.querySelector('#dialog'));
  await tapBeside();
  await expect.element(page.getByText('Choose')).toBeVisible();
  // Back still closes it: `dismiss` asks for exactly true, while `back` holds out only when
  // `dismissible` is false.
  expect(pressBack()).toBe(true);
  await changed.closed;
});

it('what stands on a layer closes with it, and back asks the topmost layer that cares', async () => {
  const page = showPage();
  const sheet = openLayer(anchor(), { kind: 'modal', dismissible: false }, () => <p id="sheet">Sheet</p>);
  await expect.element(page.getByText('Sheet')).toBeVisible();
  openLayer(null, { kind: 'floating', slot: 'toast', dismissible: false }, () => <p>Toast</p>);
  openLayer(null, { kind: 'floating', slot: 'toast', dismissible: false }, () => <p>Newer toast</p>);
  const menu = openLayer(document.querySelector('#sheet'), { kind: 'floating', barrier: 'clear' }, () => (
    <p>Menu</p>
  ));
  // Without `exact` the text would also match "Newer toast", which is meant to stay.
  await expect.element(page.getByText('Toast', { exact: true })).not.toBeInTheDocument();

  expect(pressBack()).toBe(true);
  expect(await menu.closed).toBeUndefined();
  // The toast blocks nothing and is passed over. The sheet can't be dismissed but blocks, so it
  // takes the back and stays open.
  expect(pressBack()).toBe(true);
  await expect.element(page.getByText('Sheet')).toBeVisible();

  const second = openLayer(document.querySelector('#sheet'), { kind: 'floating' }, () => <p>Second</p>);
  sheet.close();
  await second.closed;
  await expect.element(page.getByText('Newer toast')).toBeVisible();
  // Only the toast is left. It neither closes nor blocks, so back is free for whatever comes next.
  expect(pressBack()).toBe(false);
});
