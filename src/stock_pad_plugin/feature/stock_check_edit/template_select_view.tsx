/*
 * Draws the popup in which the clerk chooses a check template. The view keeps nothing itself: it
 * takes the marked row from the state and sends each tap back as an action, after which the new
 * state moves the mark. Tapping a row does not yet choose it; that takes the confirm button.
 */
import { LoadedView } from '@/common_plugin/load';
import { KQButton, KQEmptyView, RadioMark, usePress } from '@/qelkitplugins_ui';
import type { CheckTemplateSearchItem } from '@/stock_common_plugin/feature/stock_check/model/check_template';
import { LongList, rowsOf } from '@/toolkit/long_list';
import type { ViewProps } from '@/toolkit/page_store';
import { ReceiptPopup } from '../../common/widget/stock_receipt/popup/receipt_popup';
import {
  markedTemplate,
  TemplateSelectAction,
  type TemplateSelectState,
  templates,
} from './template_select_state';
import style from './template_select_view.module.css';

export function TemplateSelectView({ state, dispatch }: ViewProps<TemplateSelectState>) {
  // Worked out once for the whole list, since it may search all loaded templates. It is null when
  // there is nothing to mark.
  const marked = markedTemplate(state);
  // Shared by the cancel button and the popup's own way of closing, so both leave without
  // confirming.
  const close = () => dispatch(TemplateSelectAction.close());
  return (
    <ReceiptPopup
      title="选择盘点模板"
      onClose={close}
      bottom={
        <>
          <KQButton title="取消" size="large" type="ghost" width={168} onPressed={close} />
          <KQButton
            title="确定"
            size="large"
            type="fill"
            width={168}
            onPressed={() => dispatch(TemplateSelectAction.confirm())}
          />
        </>
      }
    >
      <div className={style.heading}>
        <span />
        <span>模版编号</span>
        <span>模板名称</span>
        <span>适用门店</span>
      </div>
      <div className={style.templates}>
        <LoadedView
          of={state.templates}
          dispatch={dispatch}
          empty={<KQEmptyView assetType="data" title="暂无盘点模板数据" />}
        >
          {(found) => (
            <LongList
              rowHeight={52}
              rows={rowsOf(found, templates.keyOf, (template) => (
                <Row
                  template={template}
                  isMarked={templates.isSame(template, marked)}
                  onTap={() => dispatch(TemplateSelectAction.pick(template))}
                />
              ))}
            />
          )}
        </LoadedView>
      </div>
    </ReceiptPopup>
  );
}

interface RowProps {
  template: CheckTemplateSearchItem;
  isMarked: boolean;
  onTap: () => void;
}

/**
 * The four children follow the order of the heading, whose empty first cell stands above the mark,
 * so a new column has to go into both. `aria-pressed` tells a screen reader what the mark shows to
 * the eye.
 */
const Row = ({ template, isMarked, onTap }: RowProps) => (
  <button type="button" className={style.row} aria-pressed={isMarked} {...usePress(onTap)}>
    <RadioMark value={isMarked} />
    <span>{template.templateNo ?? '-'}</span>
    <span>{template.templateName ?? '-'}</span>
    <small>{template.applicableStoreText}</small>
  </button>
);
