/*
 * Plays Android's part in remote assistance: it asks the user in system dialogs and keeps the
 * granted permissions in the engine's shared state. Requests return at once, and the answer about
 * the overlay follows as a call back to the app.
 */
import { callApp } from '../host/app_link';
import { askSystem, recordScreen, remote, setPermission, tellPermissions } from '../host/remote_engine';
import { twin } from '../host/twin';

const OVERLAY = 'android.permission.SYSTEM_ALERT_WINDOW';

async function askForOverlay() {
  const result = (await askSystem('允许“收银”显示在其他应用的上层吗？', '允许')) === true;
  // Stored before the app is told, so a check made in response already sees it. A refusal doesn't
  // take back an earlier grant.
  if (result) remote.value.permissions.overlay = true;
  await callApp('mChannel', 'on_android_permission_result', { type: OVERLAY, result });
}

async function openSettings() {
  if (await askSystem('在系统的无障碍设置里开启“收银”？', '开启')) setPermission('input', true);
}

/** The host's service for remote assistance, and Android's permissions for it. */
export default twin('mChannel', {
  check_service: tellPermissions,
  // Only the overlay can be missing; every other name counts as granted.
  check_permission: (name) => name !== OVERLAY || remote.value.permissions.overlay,
  request_permission: () => void askForOverlay(),
  // Any other action is ignored.
  start_action: (action) => void (action === 'android.settings.ACCESSIBILITY_SETTINGS' && openSettings()),
  init_service: () => void recordScreen(),
  stop_service: () => setPermission('media', false),
  start_capture: () => true,
  cancel_notification: () => true,
  stop_input: () => setPermission('input', false),
});
