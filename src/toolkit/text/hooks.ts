import { useCallback, useLayoutEffect, useState } from 'preact/compat';
import { useLatest } from '@/toolkit/use_latest';
import { useStore } from '@/toolkit/use_store';
import type { FocusNode } from './focus_node';
import { TextBinding, type TextBindingOptions, type TextElement } from './text_binding';
import { TextEditingController } from './text_editing_controller';

/** The controller's text, for a component that shows something that depends on it. */
export const useText = (controller: TextEditingController) =>
  useStore(controller.subscribe, () => controller.text);

/**
 * A component's own controller. It takes over each new value that the owner hands down; what is being typed stays
 * until the field is left.
 */
export function useTextEditingController(value = '') {
  const [controller] = useState(() => new TextEditingController(value));
  useLayoutEffect(() => {
    controller.offer(value);
  }, [controller, value]);
  return controller;
}

/** Ties an input element to its controller and focus: the result is the element's `ref`. */
export function useTextBinding(
  controller: TextEditingController,
  focusNode: FocusNode | undefined,
  options: TextBindingOptions,
) {
  const latest = useLatest(options);
  return useCallback(
    (element: TextElement | null) => {
      if (!element) return;
      const detachText = new TextBinding(element, controller, () => latest.current).attach();
      const detachFocus = focusNode?.attach(element);
      return () => {
        detachFocus?.();
        detachText();
      };
    },
    [controller, focusNode, latest],
  );
}
