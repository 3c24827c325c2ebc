import style from './handover_card_item.module.css';

interface Props {
  leftContent: string;
  middleContent?: string;
  rightContent?: string;
  look?: 'heading' | 'total';
}

/** A row of up to three texts in columns of the same width. One without a text leaves its room to the others. */
export const HandoverCardItem = ({ leftContent, middleContent, rightContent, look }: Props) => (
  <p className={style.row} data-look={look}>
    <span>{leftContent}</span>
    {middleContent && <span>{middleContent}</span>}
    {rightContent && <span>{rightContent}</span>}
  </p>
);
