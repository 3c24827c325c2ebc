import { hostChannel, invoke, takes } from '@/toolkit/host_link';
import { bool, type Id, text } from '@/toolkit/model';

const channel = hostChannel('retail_staff_channel', {
  hand_over_switch: takes<Record<string, never>>().gives(bool.or(true)),
  daily_report_switch: takes<Record<string, never>>().gives(bool.or(true)),
  re_print_staff: takes<{ workId: Id }>().gives(text),
  handover_and_print: takes<{ workId: Id | null }>().gives(text),
});

/** The host's part of the staff handover: its switches and its printed slips. */
export const RetailStaff = {
  getHandOverSwitch: () => invoke(channel, 'hand_over_switch', {}),
  getDailyReportSwitch: () => invoke(channel, 'daily_report_switch', {}),
  /** Prints the slip of an earlier handover again; gives the host's message. */
  rePrintStaff: (workId: Id) => invoke(channel, 're_print_staff', { workId }),
  /** Hands the shift over and prints its slip; gives the host's message. */
  handOverAndPrint: (workId: Id | null) => invoke(channel, 'handover_and_print', { workId }),
};
