/*
 * Builds a plain notice that names the page asked for.
 */
import type { PageBuilder } from '@/toolkit/page_container';
import style from './lumo_pad.module.css';

export const notBuiltPage: PageBuilder = (name) => (
  <p className={style.centred}>页面“{name}”尚未完成，暂时无法使用</p>
);
