import { closeRemotePage } from '../host/remote_engine';
import { setting } from '../host/settings';
import { twin } from '../host/twin';

const device = setting({
  name: 'remoteDevice',
  domain: '远程协助',
  title: '设备类型',
  initial: '',
  choices: [
    ['', '其他'],
    ['MT', 'MT'],
    ['SunMi', 'SunMi'],
  ],
});

/** The host's views for remote assistance: the frame of the question, and the floating window. */
export default twin('remote_channel', {
  isMT: () => device.value === 'MT',
  isSunMi: () => device.value === 'SunMi',
  syncClientDisconnect: () => true,
  hideFloating: () => true,
  onConnected: () => true,
  onAgree: () => true,
  onReject: closeRemotePage,
  dismissDialog: closeRemotePage,
});
