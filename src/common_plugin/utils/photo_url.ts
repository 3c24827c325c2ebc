/** The image server and its mirror, set for the build: only their pictures can be had in the size that is shown. */
const imageHost = import.meta.env.VITE_IMAGE_HOST ?? 'image.korvex.example';
const imageMirrorHost = import.meta.env.VITE_IMAGE_MIRROR_HOST ?? 'image-mirror.korvex.example';

/** Where the host serves the files of the device, on the origin of the app. */
const deviceFiles = '/device_file';

export interface Size {
  width: number;
  height: number;
}

/**
 * The address of a picture in the size that is shown, from its address, from its path on the device, or from the JSON
 * list that goods keep theirs in.
 */
export function parsePhotoUrl(photo: string | null, size: Size = { width: 80, height: 80 }): string {
  if (!photo) return '';
  if (photo.startsWith('/')) return deviceFiles + photo.split('/').map(encodeURIComponent).join('/');
  return reduceImageWithPath(photo.startsWith('http') ? photo : (firstUrl(photo) ?? photo), size);
}

function firstUrl(text: string): string | null {
  try {
    const url = JSON.parse(text)[0].url;
    return typeof url === 'string' ? url : null;
  } catch {
    return null;
  }
}

/** The address of a picture on the mirror, in twice the size that is shown: screens are that sharp. */
export function reduceImageWithPath(url: string, { width, height }: Size): string {
  const mirrored = url.split(imageHost).join(imageMirrorHost);
  if ((!width && !height) || !canBeReduced(mirrored)) return mirrored;
  const part = (name: string, length: number) => (length > 0 ? `/${name}/${Math.ceil(length * 2)}` : '');
  return `${mirrored}?imageView2/0${part('w', width)}${part('h', height)}`;
}

function canBeReduced(address: string): boolean {
  try {
    const { protocol, hostname, search } = new URL(address);
    return protocol === 'https:' && hostname === imageMirrorHost && search === '';
  } catch {
    return false;
  }
}
