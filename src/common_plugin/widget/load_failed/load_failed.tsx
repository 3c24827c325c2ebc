import { KQButton } from '@/qelkitplugins_ui/components/button';
import { KQEmptyView } from '@/qelkitplugins_ui/components/empty_widget/kq_empty_view';

interface Props {
  /** What went wrong, as the server says it. */
  message: string;
  onRetry: () => unknown;
}

/** Stands in place of what could not be loaded. */
export const LoadFailed = ({ message, onRetry }: Props) => (
  <KQEmptyView
    assetType="network"
    title={message || '加载失败，请重试'}
    footer={<KQButton title="重试" size="normal" type="ghost" onPressed={onRetry} />}
  />
);
