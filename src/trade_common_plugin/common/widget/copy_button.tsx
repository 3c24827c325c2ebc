import { copyText } from '@/common_plugin/utils/copy_text';
import style from './copy_button.module.css';
import { TapButton } from './tap_button';
import { TradePicture } from './trade_picture';

/** Copies a number that stands beside it. */
export const CopyButton = ({ text }: { text: string }) => (
  <TapButton className={style.copy} label="复制" onTap={(button) => copyText(button, text, '已复制')}>
    <TradePicture name="copy" size={16} />
  </TapButton>
);
