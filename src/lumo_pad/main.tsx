import { QelApm } from '@/qelkit_apm';
import { createApp, startApp } from './app';

QelApm.init(startApp, createApp());
