/*
 * Opens a popup of a given size with a title bar, whose button closes it, around the content of
 * the caller.
 */
import type { ReactNode } from 'preact/compat';
import { KQCupertinoPageScaffold, KQNavigationBar, showModalPopup } from '@/qelkitplugins_ui';
import type { Anchor } from '@/toolkit/page_container';

/**
 * Width and height are given to the popup as a whole, so the title bar takes its part of the
 * height.
 */
interface Options {
  title: string;
  width: number;
  height: number;
  content: ReactNode;
}

/** Says more about an order, above its detail. */
export const showDetailDialog = (anchor: Anchor, { title, width, height, content }: Options) =>
  showModalPopup(
    anchor,
    (dialog) => (
      <KQCupertinoPageScaffold
        navigationBar={
          <KQNavigationBar
            title={title}
            isBig={false}
            leadingItems={[{ text: '关闭', onPressed: () => dialog.close() }]}
          />
        }
      >
        {content}
      </KQCupertinoPageScaffold>
    ),
    { width, height },
  );
