import { KqImage } from '@/common_plugin/utils/kq_image';

const none = { height: '100%', borderRadius: 2, background: 'var(--kq-fill)' };

/** A goods' picture, or a grey box where it has none. */
export const GoodsPicture = ({ url, size }: { url: string | null; size: number }) => (
  <KqImage url={url} width={size} height={size} error={<div style={none} />} />
);
