/*
 * Draws the popup for serial numbers: a row on top to enter one, the list below, and a foot with
 * the count and the confirm button. It keeps no state of its own; what the clerk does is
 * dispatched, and the effects and reducers bring back a new state. The top row switches between
 * the field and a prompt by `isEdit`.
 */
import {
  CupertinoTextField,
  KQButton,
  KQCupertinoPageScaffold,
  KQIcon,
  KQIcons,
  KQNavigationBar,
  usePress,
} from '@/qelkitplugins_ui';
import { LongList, rowsOf } from '@/toolkit/long_list';
import type { Dispatch, ViewProps } from '@/toolkit/page_store';
import { UniqueCodeInputAction, type UniqueCodeInputState } from './unique_code_input_state';
import style from './unique_code_input_view.module.css';

/**
 * A row is deleted by its number and not by its place, which relies on the effects refusing a
 * number that is already listed.
 */
export const UniqueCodeInputView = ({ state, dispatch }: ViewProps<UniqueCodeInputState>) => {
  const { serialNos } = state;
  const close = {
    text: '关闭',
    icon: KQIcons.close,
    onPressed: () => dispatch(UniqueCodeInputAction.close()),
  };
  // Without `rootWidget` this is false, and spreading false adds nothing, so the bar keeps its own
  // items. With it, the empty leading list takes the back arrow away.
  const items = state.rootWidget && { leadingItems: [], trailingItems: [close] };
  return (
    <KQCupertinoPageScaffold
      resizeToAvoidBottomInset
      navigationBar={<KQNavigationBar title="录入唯一码" {...items} />}
      backgroundColor="var(--kq-fill)"
      foot={
        <>
          <output>已录入 {serialNos.length} 个唯一码</output>
          <KQButton
            title="确定"
            size="large"
            type="fill"
            width={168}
            onPressed={() => dispatch(UniqueCodeInputAction.confirm())}
          />
        </>
      }
    >
      <div className={style.numbers}>
        <div className={style.row}>
          {state.isEdit ? <Field state={state} dispatch={dispatch} /> : <Prompt dispatch={dispatch} />}
        </div>
        <LongList
          rowHeight={68}
          rows={rowsOf(serialNos, String, (serialNo) => (
            <div className={style.row} data-once>
              <span>{serialNo}</span>
              <KQButton
                title="删除"
                size="normal"
                type="text"
                onPressed={() => dispatch(UniqueCodeInputAction.remove(serialNo))}
              />
            </div>
          ))}
        />
      </div>
    </KQCupertinoPageScaffold>
  );
};

/**
 * The text and the focus live in the page's state, not here, so effects can clear or fill the
 * field and the text outlasts a switch to the prompt.
 */
const Field = ({ state, dispatch }: { state: UniqueCodeInputState; dispatch: Dispatch }) => {
  // While one number is being checked, the next can be added: the button waits for nothing.
  const submit = (text: string) => {
    // The braces matter: returning the promise of `dispatch` would hand it to the button.
    dispatch(UniqueCodeInputAction.submit(text));
  };
  // The add button trims the text first. If nothing is left, the empty number makes the effect
  // swap the field for the prompt.
  return (
    <>
      <CupertinoTextField
        controller={state.field}
        focusNode={state.focus}
        className={style.field}
        placeholder="请输入唯一码"
        onSubmitted={submit}
      />
      <KQButton title="添加" size="normal" type="text" onPressed={() => submit(state.field.text.trim())} />
    </>
  );
};

/**
 * Stands in for the field after a number was taken from it. A press clears the field and asks for
 * focus before showing it again.
 */
const Prompt = ({ dispatch }: { dispatch: Dispatch }) => (
  <button
    type="button"
    className={style.prompt}
    {...usePress(() => dispatch(UniqueCodeInputAction.addSerialNo()))}
  >
    <KQIcon icon={KQIcons.add} size={24} />
    请添加唯一码
  </button>
);
