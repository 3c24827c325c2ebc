import { type CrashReport, ExceptionLevel, QelEventTrackerPlugin } from '@/qel_eventtracker_plugin';
import { withoutNumbers } from '@/toolkit/host_link';
import { stackFrames } from './stack_frames';

/** An error that the view layer caught, and the level at which it is reported. */
export class QelkitError extends Error {
  override name = 'QelkitError';
  constructor(
    readonly error: unknown,
    readonly level: ExceptionLevel,
  ) {
    super(String(error));
  }
}

const reported = new WeakSet<object>();

export const VantuCrash = {
  /**
   * Reports an error that nothing handled to the host's event tracker; the same error object only once,
   * however many promises and listeners it passes through. Never fails: what goes wrong here is written
   * to the console alone, or each failed report would cause the next one.
   */
  async reportError(error: unknown, stack = stackOf(error)): Promise<void> {
    const thrown = error instanceof QelkitError ? error.error : error;
    if (typeof thrown === 'object' && thrown !== null) {
      if (reported.has(thrown)) return;
      reported.add(thrown);
    }
    try {
      const level = error instanceof QelkitError ? error.level : ExceptionLevel.warning;
      await QelEventTrackerPlugin.trackCrashReport(crashReport(error, String(thrown), stack), level);
    } catch (failure) {
      console.error('A crash report did not reach the host, so nobody will hear of that error:', failure);
    }
  },
};

const stackOf = (error: unknown): string => {
  const thrown = error instanceof QelkitError ? error.error : error;
  return (thrown instanceof Error && thrown.stack) || '';
};

function crashReport(error: unknown, message: string, stack: string): CrashReport {
  const frames = stackFrames(stack);
  return {
    message: withoutNumbers(message),
    cause: frames[0]?.text ?? '',
    trace: frames.map(({ library, line, member }) => ({ library, line, ...splitMember(member) })),
    crash_type: typeName(error),
  };
}

function splitMember(member: string) {
  const dot = member.indexOf('.');
  return dot < 0
    ? { method: member, class: null }
    : { method: member.slice(dot + 1), class: member.slice(0, dot) };
}

/** Its own name, else that of its class, which the build keeps for this. */
function typeName(error: unknown): string {
  if (!(error instanceof Error)) return Object.prototype.toString.call(error).slice(8, -1);
  return error.name === 'Error' ? error.constructor.name : error.name;
}
