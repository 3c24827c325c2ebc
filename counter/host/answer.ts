/*
 * Finds the method that answers a call of the app, runs it by way of the armed faults and keeps
 * the outcome in the journal. An error is noted there and still reaches the caller.
 */
import { HostError, notImplemented } from '@/toolkit/host_link';
import { twinOf } from '../channels';
import { withFaults } from './faults';
import { type Call, callAnswered, callArrived } from './journal';

/** Answers a call of the app as the Android host would, and writes it down. */
export async function answerApp(channel: string, method: string, args: unknown): Promise<unknown> {
  const call: Call = { channel, method, args, reply: null, error: null };
  // Entered before it is answered, so the journal keeps the order of arrival; the same object is
  // filled in later.
  callArrived(call);
  try {
    call.reply = (await reply(channel, method, args)) ?? null;
    return call.reply;
  } catch (error) {
    const { code, message, details } = HostError.of(error);
    call.error = { code, message, details };
    throw error;
  } finally {
    callAnswered();
  }
}

function reply(channel: string, method: string, args: unknown) {
  const answer = twinOf(channel)?.methods[method];
  return withFaults(
    `${channel}/${method}`,
    () => {
      // Thrown only when the answer is needed, so an armed result works even for a method that no
      // twin has.
      if (!answer) throw notImplemented(channel, method);
      return answer(args ?? {}, channel);
    },
    ({ code, message, error_data }) => new HostError(String(code), message, error_data ?? null),
  );
}
