import { useEffect, useRef, useState } from 'preact/compat';
import { TabController } from '@/qelkitplugins_ui';
import { useRedraw } from '@/toolkit/use_redraw';

/** Which picture of the guide is shown: when a permission comes on, that of the first one still off. */
export function useGuide(enabled: readonly boolean[]): TabController {
  const [controller] = useState(() => new TabController(enabled.length));
  const redraw = useRedraw();
  const before = useRef(enabled);
  useEffect(() => controller.addListener(redraw), [controller, redraw]);
  useEffect(() => {
    const isNew = enabled.some((isOn, index) => isOn && !before.current[index]);
    before.current = enabled;
    if (isNew) controller.animateTo(enabled.indexOf(false));
  });
  return controller;
}
