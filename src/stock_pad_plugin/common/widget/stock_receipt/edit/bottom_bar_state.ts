import { type Action, actionTypes, payload } from '@/toolkit/page_store';

export const BottomBarEffectAction = actionTypes('BottomBarEffectAction', {
  onCommit: payload(),
  onDraft: payload(),
});

export interface BottomBarButton {
  title: string;
  action: Action;
  /** `major` is the filled one. */
  style: 'major' | 'normal';
}

/** What stands below the lines of an order. */
export interface BottomBarState {
  /** The sum of the order. */
  desc: string;
  /** A second, lighter line. */
  noticeDesc?: string | null;
  /** From right to left. */
  buttons: readonly BottomBarButton[];
}

export const commitButton = (title = '提交'): BottomBarButton => ({
  title,
  action: BottomBarEffectAction.onCommit(),
  style: 'major',
});

export const draftButton: BottomBarButton = {
  title: '保存草稿',
  action: BottomBarEffectAction.onDraft(),
  style: 'normal',
};
