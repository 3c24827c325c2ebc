import './base.css';
import { KQFontSize, MobileThemeFontSize } from './font_define';

/** Imported once by each page that holds the kit: its base styles and text sizes. */
KQFontSize.theme = new MobileThemeFontSize();
