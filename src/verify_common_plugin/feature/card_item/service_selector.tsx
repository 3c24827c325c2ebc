import { useRef, useState } from 'preact/compat';
import { KQButton, KQIcon, KQIcons, KQToast, usePress } from '@/qelkitplugins_ui';
import type { CardItemServiceItem } from '../scan_verify/model/card_item_prepare';
import style from './service_selector.module.css';

interface Props {
  services: readonly CardItemServiceItem[];
  selected: CardItemServiceItem | null;
  onChoose: (service: CardItemServiceItem) => void;
}

/** The services that a card pays for; the choice counts once it is confirmed. */
export function ServiceSelector({ services, selected, onChoose }: Props) {
  const [chosen, setChosen] = useState(selected);
  const list = useRef<HTMLDivElement>(null);
  return (
    <div ref={list} className={style.selector}>
      <ul className={style.services}>
        {services.map((service) => (
          <Service
            key={`${service.goodsId} ${service.skuId}`}
            service={service}
            isChosen={service.isSame(chosen)}
            onTap={() => setChosen(service)}
          />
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

interface ServiceProps {
  service: CardItemServiceItem;
  isChosen: boolean;
  onTap: () => void;
}

const Service = ({ service, isChosen, onTap }: ServiceProps) => (
  <li>
    <button type="button" className={style.service} aria-pressed={isChosen} {...usePress(onTap)}>
      {service.displayName}
      {isChosen && <KQIcon icon={KQIcons.tick} size={20} />}
    </button>
  </li>
);
