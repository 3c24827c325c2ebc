import type { ReactNode } from 'preact/compat';

const Row = ({ y, text, isOn = false }: { y: number; text: string; isOn?: boolean }) => (
  <>
    <rect x="36" y={y} width="228" height="32" rx="4" fill={isOn ? '#e5f2ff' : '#f5f7fa'} />
    <text x="48" y={y + 21} fill="#333333">
      {text}
    </text>
    <rect x="226" y={y + 8} width="28" height="16" rx="8" fill={isOn ? '#1989fa' : '#cfd8e3'} />
    <circle cx={isOn ? 246 : 234} cy={y + 16} r="6" fill="#ffffff" />
  </>
);

/** A finger that taps. */
const Tap = ({ x, y }: { x: number; y: number }) => (
  <>
    <circle cx={x} cy={y} r="15" fill="#ff9f2e" opacity="0.35" />
    <circle cx={x} cy={y} r="7" fill="#ff9f2e" />
  </>
);

const Settings = ({ title, children }: { title: string; children: ReactNode }) => (
  <>
    <rect x="20" y="20" width="260" height="188" rx="8" fill="#ffffff" />
    <text x="36" y="48" fontSize="15" fontWeight="600" fill="#333333">
      {title}
    </text>
    {children}
  </>
);

/** Functions: a drawing that is made once would keep the page in memory on which it first stood. */
const pictures = {
  recordScreen: () => (
    <>
      <rect x="34" y="56" width="232" height="120" rx="8" fill="#ffffff" />
      <text x="150" y="88" textAnchor="middle" fill="#333333">
        要开始录制或投射内容吗？
      </text>
      <path d="M34 132h232M150 132v44" stroke="#e0e0e0" />
      <text x="92" y="159" textAnchor="middle" fill="#999999">
        取消
      </text>
      <text x="208" y="159" textAnchor="middle" fontWeight="600" fill="#1989fa">
        立即开始
      </text>
      <Tap x={250} y={168} />
    </>
  ),
  control: () => (
    <Settings title="无障碍 › 已下载的应用">
      <Row y={64} text="远程协助输入" isOn />
      <Row y={104} text="屏幕朗读" />
      <Row y={144} text="放大手势" />
      <Tap x={246} y={80} />
    </Settings>
  ),
  controlMt: () => (
    <Settings title="更多设置 › 无障碍">
      <Row y={64} text="放大手势" />
      <Row y={104} text="远程协助输入" isOn />
      <Tap x={246} y={120} />
    </Settings>
  ),
  controlSunmi: () => (
    <Settings title="系统 › 无障碍 › 服务">
      <Row y={64} text="屏幕朗读" />
      <Row y={104} text="开关控制" />
      <Row y={144} text="远程协助输入" isOn />
      <Tap x={246} y={160} />
    </Settings>
  ),
  floating: () => (
    <Settings title="显示在其他应用的上层">
      <Row y={64} text="收银" isOn />
      <Row y={104} text="相机" />
      <Tap x={246} y={80} />
    </Settings>
  ),
};

export type GuidePictureName = keyof typeof pictures;

export const GuidePicture = ({ name }: { name: GuidePictureName }) => (
  <svg viewBox="0 0 300 240" width="100%" height="100%" preserveAspectRatio="xMidYMid slice" fontSize="13">
    <title>在系统里要点的位置</title>
    <rect x="-300" width="900" height="240" fill="#8fa6c0" />
    {pictures[name]()}
  </svg>
);
