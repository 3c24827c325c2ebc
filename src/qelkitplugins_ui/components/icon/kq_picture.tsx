import style from './icon.module.css';
import { controlPictures } from './pictures/control_pictures';
import { emptyPictures } from './pictures/empty_pictures';
import { guidePictures } from './pictures/guide_pictures';

const pictures = { ...controlPictures, ...emptyPictures, ...guidePictures };

export type KQPictureName = keyof typeof pictures;

interface Props {
  name: KQPictureName;
  /** Default: the picture's own size. */
  width?: number;
  height?: number;
  className?: string;
}

/** One of the kit's coloured pictures, there at once and sharp at every size. It says nothing to a screen reader. */
export function KQPicture({ name, width, height, className = '' }: Props) {
  const picture = pictures[name];
  return (
    <svg
      className={`${style.icon} ${className}`}
      viewBox={`0 0 ${picture.width} ${picture.height}`}
      width={width ?? picture.width}
      height={height ?? picture.height}
      preserveAspectRatio="none"
      aria-hidden="true"
    >
      {picture.drawing()}
    </svg>
  );
}
