export { KQIcon } from './kq_icon';
export { type KQIconCode, KQIcons } from './kq_icons';
export { KQPicture, type KQPictureName } from './kq_picture';
