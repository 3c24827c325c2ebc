/*
 * Shows the serial number popup in the gallery, opened from a button that counts the numbers. A
 * local checker stands in for the server.
 */
import { useState } from 'preact/compat';
import { wait } from '@/toolkit/wait';
import type { GalleryEntry } from '../../../../../../gallery/gallery_entry';
import { UniqueCodeInputPage } from './unique_code_input';

/** Numbers that end in 0 are there already. */
const codeChecker = async (_: unknown, serialNo: string) => {
  // Leaves a second in which to add further numbers while one is being checked.
  await wait(1000);
  return !serialNo.endsWith('0');
};

function SerialNumbers({ initial, rootWidget }: { initial: string[]; rootWidget?: boolean }) {
  const [serialNos, setSerialNos] = useState(initial);
  // SN-9 belongs to another line, so it is refused before `codeChecker` is asked.
  const entry = { skuId: 1, serialNos, allSerialNos: ['SN-9'], codeChecker, rootWidget };
  return (
    <button
      type="button"
      onClick={async ({ currentTarget }) =>
        setSerialNos((await UniqueCodeInputPage.showModalPopup(currentTarget, entry)) ?? serialNos)
      }
    >
      唯一码 {serialNos.length}
    </button>
  );
}

export default {
  title: 'Serial numbers',
  states: {
    'none yet': () => <SerialNumbers initial={[]} />,
    // Runs from SN-11 to SN-310, long enough to scroll.
    many: () => <SerialNumbers initial={Array.from({ length: 300 }, (_, index) => `SN-${index + 11}`)} />,
    'with a cross at the right': () => <SerialNumbers initial={['SN-1']} rootWidget />,
  },
} satisfies GalleryEntry;
