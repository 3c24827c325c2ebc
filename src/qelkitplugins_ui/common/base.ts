import './base.css';
import { KQFontSize, MobileThemeFontSize } from './font_define';
import { followKeyboard } from './keyboard_inset';

/** Imported once by each page that holds the kit: its base styles and text sizes. */
KQFontSize.theme = new MobileThemeFontSize();
followKeyboard();
