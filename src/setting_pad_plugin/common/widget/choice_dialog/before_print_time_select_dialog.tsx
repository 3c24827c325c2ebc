/*
 * Sets, for delivery and for self pick-up apart, whether tickets print ahead of the booked time
 * and by how many minutes. The stored times become two drafts that live only in the dialog;
 * finishing turns both back into minutes, while leaving closes without a value.
 */
import { useState } from 'preact/compat';
import { KQCheckBox, showGeneralDialog } from '@/qelkitplugins_ui';
import type { Anchor, Layer } from '@/toolkit/page_container';
import {
  type BeforePrintTimes,
  beforePrintTimes,
  FIRST_BEFORE_PRINT_TIME,
} from '../../utils/before_print_time';
import { SelectBox } from '../form/select_box';
import style from './before_print_time_select_dialog.module.css';
import { ChoiceFrame } from './choice_frame';

/** How early tickets of booked orders print; null when the dialog was left. */
export const showBeforePrintTimeSelectDialog = (anchor: Anchor, times: BeforePrintTimes) =>
  showGeneralDialog<BeforePrintTimes>(
    anchor,
    (dialog) => <BeforePrintTimeSelectDialog times={times} dialog={dialog} />,
    { label: '预约设置' },
  );

interface Choice {
  isOn: boolean;
  minutes: number;
}

/**
 * Null and 0 both mean off, but the select box still needs an entry to show. So null becomes off
 * with FIRST_BEFORE_PRINT_TIME, and 30 becomes on with 30.
 */
const choiceOf = (minutes: number | null): Choice => ({
  isOn: (minutes ?? 0) > 0,
  minutes: minutes || FIRST_BEFORE_PRINT_TIME,
});
/**
 * An unticked line gives null whatever minutes it shows, so a stored 0 also comes back as null.
 */
const minutesOf = ({ isOn, minutes }: Choice) => (isOn ? minutes : null);

function BeforePrintTimeSelectDialog({
  times,
  dialog,
}: {
  times: BeforePrintTimes;
  dialog: Layer<BeforePrintTimes>;
}) {
  const [delivery, setDelivery] = useState(choiceOf(times.localDeliveryBeforePrintTime));
  const [selfTake, setSelfTake] = useState(choiceOf(times.selfTakeBeforePrintTime));
  const finish = () =>
    dialog.close({
      localDeliveryBeforePrintTime: minutesOf(delivery),
      selfTakeBeforePrintTime: minutesOf(selfTake),
    });
  return (
    <ChoiceFrame title="预约设置" onClose={() => dialog.close()} onFinish={finish}>
      <TimeLine title="同城配送" choice={delivery} onChanged={setDelivery} />
      <TimeLine title="到店自提" choice={selfTake} onChanged={setSelfTake} />
    </ChoiceFrame>
  );
}

interface LineProps {
  title: string;
  choice: Choice;
  /**
   * Gets the whole choice, as the line keeps no state of its own. Unticking leaves the minutes
   * alone, so ticking again brings back the earlier pick.
   */
  onChanged: (choice: Choice) => void;
}

const TimeLine = ({ title, choice, onChanged }: LineProps) => (
  <div className={style.line}>
    <KQCheckBox label={title} value={choice.isOn} onChanged={(isOn) => onChanged({ ...choice, isOn })} />
    <p>
      <span>根据预约时间送达时间，提前</span>
      <SelectBox
        label={`${title}提前时间`}
        options={beforePrintTimes}
        selectedId={choice.minutes}
        onChanged={(minutes) => onChanged({ ...choice, minutes })}
        hasFrame
      />
      <span>自动打印</span>
    </p>
  </div>
);
