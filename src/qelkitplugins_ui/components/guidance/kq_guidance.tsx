import { type Anchor, type Layer, openLayer } from '@/toolkit/page_container';
import { Guidance } from './guidance';

export interface GuidanceStep {
  /** What the step points at. */
  target: Element | null;
  /** At most two lines. */
  text: string;
  buttonTitle: string;
}

let shown: Layer | null = null;

/** Leads the user through parts of a page: each is lit on the dimmed screen, with a text and a button beside it. */
export const KQGuidance = {
  /** `onNext` is told of each step as soon as its button is pressed. While a guidance is shown, nothing happens. */
  show(anchor: Anchor, steps: readonly GuidanceStep[], onNext?: (step: GuidanceStep) => void) {
    if (shown || steps.length === 0) return;
    const layer = openLayer(anchor, { kind: 'modal', dismissible: 'back' }, ({ close }) => (
      <Guidance steps={steps} onNext={onNext} onFinished={close} />
    ));
    shown = layer;
    void layer.closed.then(() => {
      shown = null;
    });
  },

  finish() {
    shown?.close();
  },
};
