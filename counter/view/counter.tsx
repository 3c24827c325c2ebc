/*
 * Lays out the whole counter: the menu, the desk with toolbar and tablet, and the panel.
 */
import style from './counter.module.css';
import { Menu } from './menu';
import { Panel } from './panel';
import { Tablet } from './tablet';
import { Toolbar } from './toolbar';

export const Counter = () => (
  <div className={style.counter}>
    <Menu />
    <main className={style.desk}>
      <Toolbar />
      <Tablet />
    </main>
    <Panel />
  </div>
);
