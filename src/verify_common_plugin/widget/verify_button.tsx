import { type ComponentProps, useState } from 'preact/compat';
import { UnansweredError } from '@/common_plugin/service/unanswered';
import { ServiceError } from '@/qel_net_plugin';
import { KQButton } from '@/qelkitplugins_ui';

/**
 * Verifies what its page has been opened for. When no answer comes, another tap could use up a second one: the button
 * stays off, and the code is scanned anew, which shows what is left.
 */
export function VerifyButton({ state, onPressed, ...look }: ComponentProps<typeof KQButton>) {
  const [isUnanswered, setIsUnanswered] = useState(false);
  return (
    <KQButton
      {...look}
      state={isUnanswered ? 'disable' : state}
      onPressed={async (pressed) => {
        if (isUnanswered) throw new ServiceError({ message: '是否已核销尚不确定，请返回后重新扫码' });
        try {
          await onPressed?.(pressed);
        } catch (error) {
          if (error instanceof UnansweredError) setIsUnanswered(true);
          throw error;
        }
      }}
    />
  );
}
