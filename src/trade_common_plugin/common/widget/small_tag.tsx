import { KQTag } from '@/qelkitplugins_ui';

/** A word in a thin frame, such as "门店". */
export const SmallTag = ({ text }: { text: string }) => (
  <KQTag text={text} type="small" border="1px solid var(--kq-line)" backgroundColor="transparent" />
);
