import { LoadedView } from '@/common_plugin/load';
import { KQButton, KQEmptyView, KQSearchBar } from '@/qelkitplugins_ui';
import type { ViewProps } from '@/toolkit/page_store';
import { CodeGrid, CodeTile } from '../code_select/code_grid';
import style from '../code_select/code_select.module.css';
import { ReceiptPopup } from '../popup/receipt_popup';
import { codes, UniqueCodeSelectAction, type UniqueSelectState } from './unique_select_state';

export const UniqueSelectWidget = ({ state, dispatch }: ViewProps<UniqueSelectState>) => (
  <ReceiptPopup
    title="选择唯一码"
    onClose={() => dispatch(UniqueCodeSelectAction.close(false))}
    bottom={
      <>
        <p>已选 {state.selectedCodes.size} 个</p>
        <KQButton
          title="确定"
          size="large"
          type="fill"
          width={168}
          onPressed={() => dispatch(UniqueCodeSelectAction.close(true))}
        />
      </>
    }
  >
    <div className={style.search}>
      <KQSearchBar
        placeHolder="输入唯一码"
        inputSubmitted={(text) => dispatch(UniqueCodeSelectAction.onSearchSubmit(text))}
        clickCancel={() => dispatch(codes.load(''))}
      />
    </div>
    <LoadedView
      of={state.codes}
      dispatch={dispatch}
      empty={
        <KQEmptyView
          assetType={state.codes.asked ? 'search' : 'data'}
          title={state.codes.asked ? '未找到数据' : '无数据'}
        />
      }
    >
      {(found) => (
        <CodeGrid items={found} keyOf={({ serialNo }) => serialNo ?? ''}>
          {({ serialNo }) => (
            <CodeTile
              key={serialNo}
              code={serialNo ?? ''}
              isSelected={state.selectedCodes.has(serialNo ?? '')}
              onPressed={() => dispatch(UniqueCodeSelectAction.onItemClick(serialNo ?? ''))}
            />
          )}
        </CodeGrid>
      )}
    </LoadedView>
  </ReceiptPopup>
);
