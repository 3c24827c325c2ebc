export { QelPersistencePlugin } from './qel_persistence_plugin';
