import { useRef, useState } from 'preact/compat';
import { type RemoteState, serverModel } from '@/korvex_remote';
import { KQButton, KQCheckBoxV3, KQIndicator, KQToast } from '@/qelkitplugins_ui';
import { useStore } from '@/toolkit/use_store';
import style from './remote_assist_dialog.module.css';
import { RemoteGuideCarousel } from './remote_guide_carousel';
import { RemotePermissionItem } from './remote_permission_item';
import { askForTerms, TermsLink } from './remote_privacy_dialog';
import { useGuide } from './use_guide';

interface Props {
  onReject: () => unknown;
  /** Given when the engine could not be opened. */
  onRetry: (() => unknown) | null;
}

const permissionsIn = ({ mediaReady, inputReady, overlayReady }: RemoteState) => [
  {
    title: '屏幕录制',
    description: '开启后，对方可在远程时观看你的屏幕',
    enabled: mediaReady,
    onEnable: () => serverModel.startService(),
  },
  {
    title: '辅助功能',
    description: '开启后，对方可在远程时控制你的鼠标和键盘',
    enabled: inputReady,
    onEnable: () => serverModel.toggleInput(),
  },
  {
    title: '悬浮窗',
    description: '开启后，对方可进行远程输入控制',
    enabled: overlayReady,
    onEnable: () => serverModel.toggleOverlay(),
  },
];

/** Asks the clerk whether the support staff may see and control the tablet, and leads through what that needs. */
export function RemoteAssistDialog({ onReject, onRetry }: Props) {
  const box = useRef<HTMLElement>(null);
  const [termsAccepted, setTermsAccepted] = useState(false);
  const state = useStore(serverModel.subscribe, () => serverModel.state);
  const permissions = permissionsIn(state);
  const guide = useGuide(permissions.map(({ enabled }) => enabled));
  const missing = permissions.find(({ enabled }) => !enabled);

  const agree = async () => {
    if (missing) return KQToast.show(box.current, `请先开启${missing.title}权限`);
    if (!termsAccepted && !(await askForTerms(box.current))) return;
    setTermsAccepted(true);
    await serverModel.agree();
  };

  return (
    <section ref={box} className={style.dialog} role="dialog" aria-label="远程协助">
      <h1>禾聚技术人员申请远程访问你的设备</h1>
      <p className={style.hint}>请按下图开启系统权限,如开启系统权限后授权按钮未生效,请关闭系统权限再开启</p>
      <div className={style.content}>
        <RemoteGuideCarousel controller={guide} />
        <ul>
          {permissions.map((permission, index) => (
            <RemotePermissionItem
              key={permission.title}
              {...permission}
              highlighted={!!missing && index === guide.index}
              loading={!state.serviceReady}
              onTap={() => guide.animateTo(index)}
            />
          ))}
        </ul>
      </div>
      <div className={style.terms}>
        <KQCheckBoxV3 label="我已阅读并同意" value={termsAccepted} onChanged={setTermsAccepted} />
        <TermsLink />
      </div>
      <footer>
        <KQButton title="拒绝" size="large" type="minor" expanded onPressed={onReject} />
        {state.agreedRemote ? (
          <div className={style.waiting} role="status" aria-label="正在等待连接">
            <KQIndicator type="light" size="small" />
          </div>
        ) : onRetry ? (
          <KQButton title="重试" size="large" type="fill" expanded onPressed={onRetry} />
        ) : (
          <KQButton
            title={state.serviceReady ? '同意并开始协助' : '加载中'}
            size="large"
            type="fill"
            expanded
            state={state.serviceReady ? 'normal' : 'disable'}
            onPressed={(button) => (button === 'normal' ? agree() : undefined)}
          />
        )}
      </footer>
    </section>
  );
}
