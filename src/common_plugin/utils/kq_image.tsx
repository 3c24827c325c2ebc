import { type CSSProperties, type ReactNode, useState } from 'preact/compat';
import { parsePhotoUrl } from './photo_url';

interface KqImageProps {
  /** The address of a picture, or the JSON list that goods keep theirs in. */
  url: string | null;
  width: number;
  height: number;
  /** Shown when there is no address at all. */
  defaultUrl?: string;
  /** Shown in its place when the picture cannot be loaded, or when its address is empty. */
  error?: ReactNode;
  fit?: CSSProperties['objectFit'];
}

/** A picture from the network, loaded in the size in which it is shown. */
export function KqImage({ url, width, height, defaultUrl = '', error = null, fit = 'cover' }: KqImageProps) {
  const address = parsePhotoUrl(url ?? defaultUrl, { width, height });
  const [failed, setFailed] = useState<string>();
  const size = { width, height, flex: 'none' };
  if (!address || failed === address) return <div style={size}>{error}</div>;
  return <img src={address} alt="" style={{ ...size, objectFit: fit }} onError={() => setFailed(address)} />;
}
