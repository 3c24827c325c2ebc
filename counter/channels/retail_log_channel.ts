/*
 * Writes the app's log lines to the journal, errors marked as such.
 */
import { logLine } from '../host/journal';
import { twin } from '../host/twin';

export default twin('retail_log_channel', {
  info: ({ tag, message }) => logLine(tag, message),
  error: ({ tag, message }) => logLine(tag, message, 'error'),
});
