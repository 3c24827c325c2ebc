import { KQButton, KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import style from './remote_permission_item.module.css';

interface Props {
  title: string;
  description: string;
  enabled: boolean;
  onEnable: () => unknown;
  /** Its picture is shown. */
  highlighted: boolean;
  onTap: () => void;
  loading: boolean;
}

/** Something that Android must allow, with the way to turn it on. */
export const RemotePermissionItem = (item: Props) => (
  <li className={style.item} data-highlighted={item.highlighted || undefined}>
    <button type="button" className={style.text} {...usePress(item.onTap)}>
      <strong>{item.title}</strong>
      <span>{item.description}</span>
    </button>
    {item.enabled ? (
      <EnabledHint />
    ) : (
      <KQButton
        title={item.loading ? '加载中' : '开启'}
        size="small"
        type="fill"
        state={item.loading ? 'disable' : 'normal'}
        onPressed={(button) => (button === 'normal' ? item.onEnable() : undefined)}
      />
    )}
  </li>
);

const EnabledHint = () => (
  <p className={style.enabled}>
    <KQIcon icon={KQIcons.success} size={18} />
    已开启
  </p>
);
