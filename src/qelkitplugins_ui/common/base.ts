import './base.css';
import { ensureMoveBefore } from '@/toolkit/move_before';
import { KQFontSize, MobileThemeFontSize } from './font_define';

/** Imported once by each page that holds the kit: its base styles and text sizes, and what older web views lack. */
KQFontSize.theme = new MobileThemeFontSize();
ensureMoveBefore();
