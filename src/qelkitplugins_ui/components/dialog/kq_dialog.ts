import { invoke } from '@/toolkit/host_link';
import { uiChannel } from '../../qelkitplugins_ui';

export enum DialogButtonStyle {
  common = 0,
  /** The emphasised button. */
  main = 1,
}

export interface DialogAction<Answer = unknown> {
  title: string;
  style?: DialogButtonStyle;
  /** Gets the text of the input field; "" in a dialog without one. */
  onPressed?: (inputText: string) => Answer | Promise<Answer>;
}

type Text = string | null | undefined;
type Actions<Answer = unknown> = readonly DialogAction<Answer>[];

/**
 * Dialogs that the host draws:
 *
 *     KQDialog.showNormalDialog('确认删除该条规则么？', null, orCancel('确定', remove));
 *
 * The promise ends once the tapped button's action is done, and gives what that returns; null when no button was tapped,
 * or one without an action.
 */
export const KQDialog = {
  async showNormalDialog<Answer>(
    title: Text,
    content: Text,
    actions: Actions<Answer>,
  ): Promise<Answer | null> {
    if (actions.length === 0) return null;
    const answer = await invoke(uiChannel, 'showNormalDialogView', {
      title: title ?? null,
      content: content ?? null,
      contentAlignment: 0,
      image: null,
      ...buttons(actions),
    });
    return runTapped(actions, answer);
  },

  async showInputDialog<Answer>(
    title: Text,
    content: Text,
    actions: Actions<Answer>,
    placeholder: Text,
    inputText?: Text,
  ): Promise<Answer | null> {
    if (actions.length === 0) return null;
    const answer = await invoke(uiChannel, 'showInputDialogView', {
      ...given('title', title),
      ...given('content', content),
      contentAlignment: 0,
      ...given('placeholder', placeholder),
      ...given('inputText', inputText),
      ...buttons(actions),
      keyboardType: 0,
    });
    return runTapped(actions, answer);
  },
};

/** The button that goes on, beside one that changes nothing. */
export const orCancel = <Answer>(
  title: string,
  onPressed: DialogAction<Answer>['onPressed'],
): Actions<Answer> => [{ title: '取消' }, { title, style: DialogButtonStyle.main, onPressed }];

const buttons = (actions: Actions) =>
  ({
    allButtons: actions.map((action) => action.title),
    mainButton: (last(actions, (action) => action.style === DialogButtonStyle.main) ?? actions[0])
      ?.title as string,
    buttonLayoutDirection: 1,
  }) as const;

/** The host's input dialog takes a null for a text: such a key stays out. */
const given = <Key extends string>(key: Key, text: Text) =>
  (typeof text === 'string' ? { [key]: text } : {}) as { [key in Key]?: string };

async function runTapped<Answer>(actions: Actions<Answer>, answer: unknown): Promise<Answer | null> {
  const { clickedButtonTitle, inputText } = (answer ?? {}) as Record<string, string | null | undefined>;
  // A dialog that was closed, not a button without a title.
  if (!clickedButtonTitle) return null;
  const { onPressed } = last(actions, (action) => action.title === clickedButtonTitle) ?? {};
  return onPressed ? onPressed(inputText ?? '') : null;
}

const last = <Item>(items: readonly Item[], fits: (item: Item) => boolean) => items.filter(fits).pop();
