/*
 * Shows KQSteps with several steps, with a single one and with the first one marked, and then a
 * field for an amount, all from fixed samples.
 */
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { InputNumberViewDemoCell } from './input_number_view_demo_cell';
import { KQSteps } from './kq_steps';

/**
 * The index serves as the key and as the last digit of the minute, so the times run from 08:30 to
 * 08:32.
 */
const steps = ['开始加工', '加工完成', '已转移'].map((status, key) => ({
  key,
  mainTitle: `林小满: ${status}`,
  timeTitle: `2026-05-01 08:3${key}:00`,
}));

export default {
  title: 'Steps and amounts of an order',
  states: {
    steps: () => <KQSteps steps={steps} />,
    'a single step': () => <KQSteps steps={steps.slice(0, 1)} />,
    'the newest first': () => (
      <KQSteps steps={steps.map((step) => ({ ...step, context: '骑手已到店' }))} marksFirst />
    ),
    'an amount': () => (
      <InputNumberViewDemoCell
        type="BigWhite"
        label="减价"
        value="12.5"
        maxValue="999999"
        onChanged={() => {}}
      />
    ),
  },
} satisfies GalleryEntry;
