import { ServiceError } from '@/qel_net_plugin';
import { DialogButtonStyle, KQDialog } from '@/qelkitplugins_ui';
import { pageContainer } from '@/toolkit/page_container';

/**
 * Asks the server how a try has ended, without sending it anew: whether it was booked, or undefined when nobody can
 * tell.
 */
export type FindOut = () => Promise<boolean | undefined>;

interface Try {
  creates: string;
  findOut: FindOut;
}

let noForm = {};
const cannotTell: FindOut = async () => undefined;

/** The page that the clerk is on, also one that another has opened as a part of itself. */
export const formInUse = (): object => pageContainer.inUse ?? noForm;

/** Only for unit tests, which run without a page: the next one has no earlier tries. */
export function forgetTries() {
  noForm = {};
}

/** What nobody has answered, by the form that has sent it and by the number of the try. */
const unanswered = new WeakMap<object, Map<string, Try>>();

/** What the form in use has tried to create without hearing how it ended. */
export function earlierTries(creates: string) {
  const form = formInUse();
  const tries = unanswered.get(form) ?? new Map<string, Try>();
  unanswered.set(form, tries);
  return {
    remember: (number: string, findOut = cannotTell) => tries.set(number, { creates, findOut }),
    forget: (number: string) => tries.delete(number),

    /** Before another one is sent: fails when an earlier one may be booked, and the clerk wants no second one. */
    async letPass() {
      const open = [...tries].filter(([, one]) => one.creates === creates);
      const ends = await Promise.all(open.map(([, { findOut }]) => findOut().catch(() => undefined)));
      const isBooked = ends.includes(true);
      if ((isBooked || ends.includes(undefined)) && !(await wantsAnother(isBooked)))
        throw new ServiceError({ message: '未提交，修改仍在本页' });
      for (const [number] of open) tries.delete(number);
    },
  };
}

function wantsAnother(isBooked: boolean) {
  const title = isBooked ? '上次提交已成功' : '上次提交可能已成功';
  const content = isBooked
    ? '之后的修改不在其中。再次提交会另存一份。'
    : '上次提交没有收到回复，请先在列表中核对。再次提交可能会重复。';
  return KQDialog.showNormalDialog(title, content, [
    { title: '取消', style: DialogButtonStyle.main },
    { title: '仍要提交', onPressed: () => true },
  ]);
}
