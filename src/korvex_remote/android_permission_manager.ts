import { remoteService } from './remote_service';

export const STORAGE = 'android.permission.MANAGE_EXTERNAL_STORAGE';
export const OVERLAY = 'android.permission.SYSTEM_ALERT_WINDOW';
export const ACCESSIBILITY_SETTINGS = 'android.settings.ACCESSIBILITY_SETTINGS';
export const OVERLAY_SETTINGS = 'android.settings.action.MANAGE_OVERLAY_PERMISSION';

/** The user may have gone to a page of the system, and forgotten the question. */
const LONGEST = 120_000;

let pending: { type: string; settle(granted: boolean): void } | null = null;

/** What Android lets the app do. One question is open at a time. */
export const AndroidPermissionManager = {
  check: (type: string) => remoteService('check_permission', type),

  /** The host answers later, with `complete`. */
  async request(type: string): Promise<boolean> {
    pending?.settle(false);
    const answer = new Promise<boolean>((resolve) => {
      const timer = setTimeout(() => asked.settle(false), LONGEST);
      const asked = {
        type,
        settle(granted: boolean) {
          clearTimeout(timer);
          if (pending === asked) pending = null;
          resolve(granted);
        },
      };
      pending = asked;
    });
    await remoteService('request_permission', type);
    return answer;
  },

  complete: (type: unknown, result: unknown) => pending?.settle(type === pending.type && result === true),

  /** Opens a page of the system's settings. */
  startAction: (action: string) => remoteService('start_action', action),
};
