/*
 * Hands the entered card number to readCard, inside reachesPage; a sample number is filled in at
 * first.
 */
import { reachesPage, readCard } from '../host/hardware';
import { Sender } from '../view/controls';
import { panelSection } from './section';

export default panelSection({
  title: '读卡器',
  order: 20,
  View: () => (
    <Sender
      label="卡号"
      button="刷卡"
      initial="6000100200300401"
      send={(card) => reachesPage(() => readCard(card))}
    />
  ),
});
