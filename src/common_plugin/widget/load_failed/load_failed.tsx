import { KQButton, KQEmptyView } from '@/qelkitplugins_ui';
import style from './load_failed.module.css';

interface Props {
  /** What went wrong, as the server says it. */
  message: string;
  onRetry: () => unknown;
}

/** Stands in place of what could not be loaded. */
export const LoadFailed = ({ message, onRetry }: Props) => (
  <div className={style.place} role="alert">
    <KQEmptyView
      assetType="network"
      title={message || '加载失败，请重试'}
      footer={<KQButton title="重试" size="normal" type="ghost" onPressed={onRetry} />}
    />
  </div>
);
