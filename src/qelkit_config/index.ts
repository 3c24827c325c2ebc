export { type ConfigClient, QelkitConfig } from './qelkit_config';
