import type { ComponentProps } from 'preact/compat';
import { SearchListViewWidget } from '@/common_plugin/widget/search_list_widget/search_list_view_widget';
import type { DemandApplyTemplate } from '../../feature/demand_apply/model/demand_apply_template';

interface Props {
  /** Gives one page of the templates whose name or number has the text in it. */
  ask: ComponentProps<typeof SearchListViewWidget<DemandApplyTemplate>>['ask'];
  selected?: DemandApplyTemplate | null;
  onSelected: (template: DemandApplyTemplate) => void;
}

/** The templates of a demand application to choose from. */
export const QelListWidget = ({ ask, selected, onSelected }: Props) => (
  <SearchListViewWidget<DemandApplyTemplate>
    title="选择要货模板"
    placeholder="输入模版名称或编号"
    ask={ask}
    keyOf={({ templateNo }) => templateNo ?? ''}
    chosen={selected?.templateNo}
    onChoose={onSelected}
  >
    {({ templateName }) => templateName}
  </SearchListViewWidget>
);
