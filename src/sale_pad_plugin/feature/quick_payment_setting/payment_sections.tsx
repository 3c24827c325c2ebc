/*
 * Shows the payment methods on offer as tiles in three sections and lets the user put them into
 * the choice or take them out. The methods are worked out from the loaded switches, marks and
 * coupons on each render; a tap only dispatches an action, and the new state comes back as pressed
 * tiles. More coupons load as the list is pulled on, and a failed load adds a message with a retry
 * button below the sections.
 */
import { useMorePages } from '@/common_plugin/load';
import { KQButton, KQRefresh, KQToast, usePress } from '@/qelkitplugins_ui';
import type { Dispatch } from '@/toolkit/page_store';
import { Badge } from './badge';
import type { PaymentMethodModel } from './model/quick_pay_button_config';
import { couponMethods, markedMethods, standardMethods } from './payment_methods';
import style from './quick_payment_setting.module.css';
import {
  isLoading,
  MOST,
  QuickPaymentSettingAction,
  type QuickPaymentSettingState,
  selectedPaymentMethods,
} from './quick_payment_setting_state';
import { QuickPaymentSettingService } from './service/quick_payment_setting_service';

interface Props {
  state: QuickPaymentSettingState;
  dispatch: Dispatch;
}

/** All that the shop takes, to choose from. */
export function PaymentSections({ state, dispatch }: Props) {
  const { paySwitches, markPays, coupons } = state;
  // Compared by id, because the methods below are new objects on every render and would never be
  // equal to the chosen ones.
  const chosen = new Set(selectedPaymentMethods(state).map(({ id }) => id));
  const more = useMorePages(coupons, dispatch);
  // A reply with fewer coupons than a full page is taken as the end, and the callback for loading
  // more is then left out.
  const hasMore = (coupons.reply?.items.length ?? 0) >= QuickPaymentSettingService.pageSize;
  // Once the choice is full, a tap on a chosen method still takes it out; only a further one is
  // refused, with a toast shown from its tile.
  const choose = (method: PaymentMethodModel, tile: Element) =>
    chosen.size >= MOST && !chosen.has(method.id)
      ? KQToast.show(tile, `最多支持 ${MOST} 个快捷支付方式`)
      : dispatch(QuickPaymentSettingAction.togglePaymentMethod(method));
  const section = (title: string, methods: readonly PaymentMethodModel[]) => (
    <Section title={title} methods={methods} chosen={chosen} onChoose={choose} />
  );
  // Together: a late one would push the others away from under the finger.
  if (isLoading(state)) return <div className={style.offered} />;
  // The failure stands beside the sections, not in their place, so whatever did load can still be
  // chosen.
  return (
    <div className={style.offered}>
      <KQRefresh {...more} onLoadCallback={hasMore ? more.onLoadCallback : undefined}>
        {section('', standardMethods(paySwitches.value))}
        {section('标记支付', markedMethods(paySwitches.value, markPays.value))}
        {section('平台券', couponMethods(paySwitches.value, coupons.items))}
        <Failure state={state} onRetry={() => dispatch(QuickPaymentSettingAction.retry())} />
      </KQRefresh>
    </div>
  );
}

interface SectionProps {
  title: string;
  methods: readonly PaymentMethodModel[];
  chosen: ReadonlySet<string>;
  onChoose: (method: PaymentMethodModel, tile: Element) => unknown;
}

/**
 * A section without methods renders nothing, its title included. The title is part of the tile's
 * key because marks without an id all share the id 'mark_pay'.
 */
const Section = ({ title, methods, chosen, onChoose }: SectionProps) =>
  methods.length > 0 && (
    <section className={style.section} aria-label={title || undefined}>
      {title && <h2>{title}</h2>}
      <div className={style.tiles}>
        {methods.map((method) => (
          <Tile
            key={`${method.id} ${method.title}`}
            title={method.title}
            isChosen={chosen.has(method.id)}
            onTap={(tile) => onChoose(method, tile)}
          />
        ))}
      </div>
    </section>
  );

interface TileProps {
  title: string;
  isChosen: boolean;
  onTap: (tile: Element) => unknown;
}

const Tile = ({ title, isChosen, onTap }: TileProps) => (
  <button
    type="button"
    className={style.tile}
    aria-pressed={isChosen}
    {...usePress((event) => onTap(event.currentTarget))}
  >
    <span>{title}</span>
    <Badge isChosen={isChosen} />
  </button>
);

function Failure({ state, onRetry }: { state: QuickPaymentSettingState; onRetry: () => unknown }) {
  const { paySwitches, markPays, coupons } = state;
  // Without an error each part is null and ?? moves on to the next, so only the first failure is
  // told: if marks and coupons both fail, the message is about the marks.
  const message =
    (paySwitches.error && `加载全部支付方式失败: ${paySwitches.error.message}`) ??
    (markPays.error && `加载标记支付失败: ${markPays.error.message}`) ??
    (coupons.error && `加载平台券失败: ${coupons.error.message}`);
  if (!message) return null;
  return (
    <div className={style.failure} role="alert">
      <p>{message}</p>
      <KQButton title="重试" size="normal" type="ghost" onPressed={onRetry} />
    </div>
  );
}
