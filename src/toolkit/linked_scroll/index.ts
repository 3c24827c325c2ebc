export { LinkedScrollGroup } from './linked_scroll_group';
