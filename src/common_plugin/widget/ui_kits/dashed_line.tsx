import style from './dashed_line.module.css';

/** A light dashed line across the width that it stands in. */
export const KQDashedLine = () => <div className={style.line} aria-hidden="true" />;
