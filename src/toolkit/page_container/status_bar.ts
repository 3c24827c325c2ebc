import { hostChannel, invoke, takes } from '@/toolkit/host_link';
import { any } from '@/toolkit/model';

const host = hostChannel('page_container', { statusBar: takes<{ lightIcons: boolean }>().gives(any) });

/** Says which icons the system's status bar needs. A host that doesn't care leaves them as they are. */
export const tellStatusBar = (icons: { lightIcons: boolean }) =>
  void invoke(host, 'statusBar', icons).catch(() => {});
