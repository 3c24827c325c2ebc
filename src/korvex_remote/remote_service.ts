import { hostChannel, invoke, takes } from '@/toolkit/host_link';
import { rule } from '@/toolkit/model';

/** The host answers true or "true". */
const yes = rule<boolean>((value) => value === true || value === 'true').or(false);

const channel = hostChannel('mChannel', {
  check_service: takes().gives(yes),
  check_permission: takes<string>().gives(yes),
  request_permission: takes<string>().gives(yes),
  start_action: takes<string>().gives(yes),
  init_service: takes().gives(yes),
  stop_service: takes().gives(yes),
  start_capture: takes().gives(yes),
  cancel_notification: takes<number>().gives(yes),
  stop_input: takes().gives(yes),
});

type Methods = typeof channel.methods;
type Arguments<Name extends keyof Methods> = Parameters<typeof invoke<Methods, Name>>[2];

/** Asks something of the host's service for remote assistance. */
export const remoteService = <Name extends keyof Methods>(name: Name, args: Arguments<Name>) =>
  invoke(channel, name, args);
