export { KQTag, type KQTagType } from './kq_tag';
export { KQTagV3, type KQTagV3BorderType } from './kq_tag_v3';
