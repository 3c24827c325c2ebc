/*
 * Draws a guidance one step at a time: the step's target is measured, the arrow and panel are
 * placed from that, and the phases run from `closing` over `shown` to `opening`. A press starts
 * the opening, while the end of the hole's animation makes the other moves, so without an
 * animation in the stylesheet the guidance would stand still.
 */
import { type CSSProperties, type RefObject, useLayoutEffect, useRef, useState } from 'preact/compat';
import { usePress } from '../../common/use_press';
import { KQPicture } from '../icon/kq_picture';
import style from './guidance.module.css';
import type { GuidanceStep } from './kq_guidance';
import { placeGuidance } from './place_guidance';

interface Props {
  steps: readonly GuidanceStep[];
  onNext?: (step: GuidanceStep) => void;
  /**
   * Called when the last step's hole has opened, or as soon as a target is found to be gone.
   */
  onFinished: () => void;
}

/** The hole in the dimmed screen closes in on a target, stays, and opens again before the next one. */
type Phase = 'closing' | 'shown' | 'opening';

export function Guidance({ steps, onNext, onFinished }: Props) {
  const [index, setIndex] = useState(0);
  const [phase, setPhase] = useState<Phase>('closing');
  const root = useRef<HTMLDivElement>(null);
  // The cast relies on `steps` not being empty, which `KQGuidance.show` checks before it opens the
  // layer.
  const step = steps[index] as GuidanceStep;
  // Null in the first render, as `root` has no element to measure against until then; the dialog
  // is empty for that render.
  const measured = useMeasured(root, step.target, onFinished);
  const place = measured && placeGuidance(measured.target, measured.screen);

  const next = () => {
    // Drops a press while the hole is moving, so `onNext` isn't told of the same step again during
    // its opening.
    if (phase !== 'shown') return;
    setPhase('opening');
    onNext?.(step);
  };
  const press = usePress(next);
  const onMoved = () => {
    if (phase === 'closing') return setPhase('shown');
    if (index === steps.length - 1) return onFinished();
    // The index is also the hole's key: a new element is made for the next step, and its animation
    // starts afresh.
    setIndex(index + 1);
    setPhase('closing');
  };

  return (
    <div ref={root} className={style.guidance} data-phase={phase} role="dialog" aria-label={step.text}>
      {measured && place && (
        <>
          <div className={style.target} style={measured.target}>
            <div
              key={index}
              className={style.hole}
              style={{ '--reach': `${measured.reach}px` } as CSSProperties}
              onAnimationEnd={onMoved}
            />
          </div>
          <div className={style.arrow} style={{ left: place.arrow.left, top: place.arrow.top }}>
            <KQPicture name={place.arrow.picture} />
          </div>
          <div className={style.panel} data-align={place.align} style={place.panel}>
            <p className={style.text}>{step.text}</p>
            <button type="button" className={style.button} {...press}>
              {step.buttonTitle}
            </button>
          </div>
        </>
      )}
    </div>
  );
}

/** Where the target is on the screen, also after the tablet has been turned. One that is gone ends the guidance. */
function useMeasured(root: RefObject<HTMLElement | null>, target: Element | null, onLost: () => void) {
  const [measured, setMeasured] = useState<ReturnType<typeof measure> | null>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only another target is measured anew
  useLayoutEffect(() => {
    // A null target counts as gone, just like one that was removed from the page.
    const update = () => {
      if (target?.isConnected) return setMeasured(measure(root.current as HTMLElement, target));
      console.warn('What the guidance points at is no longer on the page: the guidance ends.');
      onLost();
    };
    update();
    window.addEventListener('resize', update);
    return () => window.removeEventListener('resize', update);
  }, [target]);
  return measured;
}

/**
 * Both rectangles are relative to the viewport, so the root's corner is subtracted to get places
 * inside the root: a target at 140 in a root at 100 is at 40. `reach` is the longer side, 1280 for
 * 1280 by 800.
 */
function measure(root: HTMLElement, element: Element) {
  const { left, top, width, height } = element.getBoundingClientRect();
  const screen = root.getBoundingClientRect();
  return {
    target: { left: left - screen.left, top: top - screen.top, width, height },
    screen: { width: screen.width, height: screen.height },
    reach: Math.max(screen.width, screen.height),
  };
}
