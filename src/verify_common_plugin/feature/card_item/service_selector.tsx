/*
 * Lists services with a tick on one of them and a button below. A tap moves the tick in local
 * state only; the button passes the ticked service to the caller, or shows a toast when there is
 * none.
 */
import { useRef, useState } from 'preact/compat';
import { TickRow } from '@/common_plugin/widget/tick_row/tick_row';
import { KQButton, KQToast } from '@/qelkitplugins_ui';
import type { CardItemServiceItem } from '../scan_verify/model/card_item_prepare';
import style from './service_selector.module.css';

interface Props {
  services: readonly CardItemServiceItem[];
  selected: CardItemServiceItem | null;
  /**
   * Receives selected itself when the tick was not moved. The confirmation page compares by
   * identity, so this keeps its count.
   */
  onChoose: (service: CardItemServiceItem) => void;
}

/** The services that a card pays for; the choice counts once it is confirmed. */
export function ServiceSelector({ services, selected, onChoose }: Props) {
  // The prop is only the starting value; a later change of it does not move the tick.
  const [chosen, setChosen] = useState(selected);
  const list = useRef<HTMLDivElement>(null);
  return (
    <div ref={list} className={style.selector}>
      <ul className={style.services}>
        {services.map((service) => (
          <li key={`${service.goodsId} ${service.skuId}`}>
            <TickRow hasLine isChosen={service.isSame(chosen)} onTap={() => setChosen(service)}>
              {service.displayName}
            </TickRow>
          </li>
        ))}
      </ul>
      <footer className={style.button}>
        <KQButton
          title="确认"
          size="normal"
          type="fill"
          expanded
          onPressed={() => (chosen ? onChoose(chosen) : KQToast.show(list.current, '请选择核销服务'))}
        />
      </footer>
    </div>
  );
}
