/*
 * Shows and edits a printer's name, purpose, brand and paper settings. The card keeps no copy of
 * these values: they come in through `settings`, and an edit leaves as an action that changes the
 * page's state and draws the card anew. Purpose, paper width, paper type and direction are picked
 * in segmented controls, while name, brand and label gap go through a dialog. The purpose decides
 * which rows are there: a receipt printer has a paper width, a label printer has paper type, gap
 * and direction, and both have a brand.
 */
import { useRef } from 'preact/compat';
import { SelectOption } from '@/common_plugin/model/select_option';
import { RetailPrinterSettingChannel } from '@/common_plugin/service/channel/retail_printer_setting_channel';
import { SegmentedControl } from '@/common_plugin/widget/segmented_control/segmented_control';
import { KQToast } from '@/qelkitplugins_ui';
import {
  brandsOf,
  PrintDeviceTypeUtils,
  PrintPurpose,
  printerOptions,
} from '@/setting_common_plugin/common/definition/printer_definitions';
import { SettingGlobal } from '@/setting_common_plugin/common/definition/setting_global';
import { askPrinterName } from '@/setting_common_plugin/common/utils/change_printer';
import {
  SettingCard,
  SettingPair,
  SettingRow,
  SettingValue,
} from '@/setting_common_plugin/common/widget/setting_rows';
import { clamp } from '@/toolkit/clamp';
import type { Dispatch } from '@/toolkit/page_store';
import { NO_TAG_ABILITY } from '../../common/print_rules/print_rule_kinds';
import { PrinterSettingAction, type PrinterSettings } from './printer_setting_state';

interface Props {
  settings: PrinterSettings;
  hasTag: boolean;
  dispatch: Dispatch;
}

/**
 * These names are keys of `printerOptions` and of `PrinterSettings` alike, so one name finds both
 * the segments and the present value. A new member must exist in both.
 */
type SegmentedSetting = 'paperWidth' | 'labelPaperType' | 'labelDirection';

/** What the printer is called, what it prints, and on which paper. */
export function PrinterInfoCard({ settings, hasTag, dispatch }: Props) {
  // Gives the toast in `changePurpose` an element to belong to.
  const card = useRef<HTMLDivElement>(null);
  const change = (changes: Partial<PrinterSettings>) => dispatch(PrinterSettingAction.change(changes));
  // The purpose has its own action rather than `change`, because the reducer must also clear the
  // brand and move to a fitting rule tab. When label printing is refused nothing is dispatched, so
  // `settings.purpose` keeps its old value.
  const changePurpose = (purpose: PrintPurpose) => {
    SettingGlobal.logI('body_view_printer_info', `是否有标签权限：${hasTag}`);
    if (purpose === PrintPurpose.label && !hasTag) KQToast.show(card.current, NO_TAG_ABILITY);
    else dispatch(PrinterSettingAction.changePrintPurpose(purpose));
  };
  // Builds one segmented row. Picking 80 for `paperWidth` dispatches `{ paperWidth: 80 }` and
  // leaves the other settings as they are.
  const choice = (title: string, setting: SegmentedSetting) => (
    <SettingRow title={title}>
      <SegmentedControl
        label={title}
        segments={printerOptions[setting] as readonly (readonly [number, string])[]}
        selected={settings[setting]}
        onSelect={(code) => change({ [setting]: code })}
      />
    </SettingRow>
  );
  return (
    <div ref={card}>
      <SettingCard title="打印机信息">
        <SettingPair>
          <SettingRow title="打印机名称">
            <SettingValue
              label="打印机名称"
              value={settings.name ?? ''}
              onTap={() => askPrinterName((name) => change({ name: name.trim() }), settings.name ?? '')}
            />
          </SettingRow>
          <SettingRow title="打印用途">
            <SegmentedControl
              label="打印用途"
              segments={printerOptions.purpose}
              selected={settings.purpose}
              onSelect={changePurpose}
            />
          </SettingRow>
        </SettingPair>
        {settings.purpose === PrintPurpose.receipt ? (
          <SettingPair>
            {choice('纸张宽度', 'paperWidth')}
            <Brand settings={settings} change={change} />
          </SettingPair>
        ) : (
          <>
            <SettingPair>
              {choice('纸张类型', 'labelPaperType')}
              <Gap settings={settings} change={change} />
            </SettingPair>
            <SettingPair>
              {choice('打印方向', 'labelDirection')}
              <Brand settings={settings} change={change} />
            </SettingPair>
          </>
        )}
      </SettingCard>
    </div>
  );
}

/**
 * `change` takes only the fields that differ, since the reducer merges them into the present
 * settings.
 */
interface ChoiceProps {
  settings: PrinterSettings;
  change: (changes: Partial<PrinterSettings>) => unknown;
}

/** In the host's own dialog; `index` is that of the present choice. */
const choose = (
  title: string,
  options: { id: number; name: string }[],
  index: number,
  onChoose: (id: number) => unknown,
) =>
  RetailPrinterSettingChannel.showSelectDialog(
    title,
    options.map((option) => new SelectOption(option)),
    clamp(index, 0, options.length - 1),
    (chosen) => {
      // A dialog that was closed may give an option that isn't one.
      const option = options.find(({ id }) => id === chosen.id);
      if (option) onChoose(option.id);
    },
  );

/**
 * The brands on offer follow the purpose, so the list differs after a switch between receipt and
 * label. The switch also sets `equipmentTypeId` to null, and the row stays blank until a brand is
 * chosen.
 */
function Brand({ settings: { purpose, equipmentTypeId }, change }: ChoiceProps) {
  const brands = brandsOf(purpose);
  // This is -1 for no brand, or for one that is not in the list; `choose` then opens the dialog at
  // the first option.
  const index = brands.findIndex(({ id }) => id === equipmentTypeId);
  return (
    <SettingRow title="品牌型号">
      <SettingValue
        label="品牌型号"
        value={PrintDeviceTypeUtils.getDeviceTypeById(equipmentTypeId)?.brandName ?? ''}
        onTap={() => choose('品牌型号', brands, index, (id) => change({ equipmentTypeId: id }))}
      />
    </SettingRow>
  );
}

/**
 * The id is the gap itself in millimetres, from 1 to 10, so a chosen id can be stored as
 * `labelGap` without a lookup.
 */
const gaps = Array.from({ length: 10 }, (_, index) => ({ id: index + 1, name: `${index + 1}mm` }));

/**
 * Gap 2 sits at index 1, hence the minus one. A gap outside the list is still shown as it is: 12
 * reads "12mm", its index 11 is held to 9 and the dialog opens at "10mm", but the setting stays 12
 * until somebody chooses.
 */
const Gap = ({ settings: { labelGap }, change }: ChoiceProps) => (
  <SettingRow title="纸张间隙">
    <SettingValue
      label="纸张间隙"
      value={`${labelGap}mm`}
      onTap={() => choose('纸张间隙', gaps, labelGap - 1, (id) => change({ labelGap: id }))}
    />
  </SettingRow>
);
