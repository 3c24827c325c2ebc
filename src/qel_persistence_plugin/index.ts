export { QelPersistencePlugin, remembered } from './qel_persistence_plugin';
