import { type ReactNode, useRef } from 'preact/compat';
import style from './scaffold_page.module.css';

interface Props {
  /** The page's `KQNavigationBar`. */
  navigationBar?: ReactNode;
  backgroundColor?: string;
  /**
   * The buttons at the lower edge, in a bar that stays while the body scrolls. `expanded` ones share its width, a sum in
   * a `p` or `output` takes what they leave.
   */
  foot?: ReactNode;
  /** Keeps body and foot above the system's keyboard. */
  resizeToAvoidBottomInset?: boolean;
  children: ReactNode;
}

/** A page: its navigation bar, and the body that fills the rest and scrolls if it is longer. */
export function KQCupertinoPageScaffold(props: Props) {
  const { navigationBar, backgroundColor, foot, resizeToAvoidBottomInset, children } = props;
  const body = useRef<HTMLElement>(null);
  return (
    <div
      className={style.page}
      style={{ backgroundColor }}
      data-above-keyboard={resizeToAvoidBottomInset || undefined}
    >
      {navigationBar}
      <main ref={body} className={style.body}>
        {children}
      </main>
      {foot && <footer className={style.foot}>{foot}</footer>}
      {navigationBar && (
        <div className={style.statusBar} aria-hidden="true" onClick={() => scrollToTop(body.current)} />
      )}
    </div>
  );
}

/** The body itself and the lists in it, whichever of them the page scrolls with. */
function scrollToTop(body: HTMLElement | null) {
  if (!body) return;
  for (const element of [body, ...body.querySelectorAll('*')]) {
    if (element.scrollTop > 0) element.scrollTo({ top: 0, behavior: 'smooth' });
  }
}
