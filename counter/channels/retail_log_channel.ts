import { logLine } from '../host/journal';
import { twin } from '../host/twin';

/** Secrets inside a line: `"sessionId":"…"`, `token=…`. */
const SECRET = /(["']?\w*(?:secret|password|token|session|card_?no)\w*["']?\s*[:=]\s*["']?)([^"',;&}\s]+)/gi;

const shown = (message: string) => message.replace(SECRET, '$1••••••');

export default twin('retail_log_channel', {
  info: ({ tag, message }) => logLine(tag, shown(message)),
  error: ({ tag, message }) => logLine(tag, shown(message), 'error'),
});
