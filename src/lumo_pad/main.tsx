import { QelApm } from '@/qelkit_apm';
import { createApp, startApp } from './app';

QelApm.init(startApp, createApp());

// Nearly all pages need the kit: it is there before the first one opens. If it fails to load, that page says so.
requestIdleCallback(() => import('@/qelkitplugins_ui').catch(() => {}));
