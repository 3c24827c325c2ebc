import { shortDecimal } from '@/common_plugin/utils/number_text';

/** Has the host print what is to be picked for an order. */
export const PICK_TICKET = 'operation?code=print_picking_ticket';

/** The parameters of an event such as "operation?code=print_order", which is no whole address. */
export const paramsOf = (event: string) => new URLSearchParams(event.slice(event.indexOf('?') + 1));

/** The event with the place of its button, beside which the host opens what belongs to it. */
export function locatedEvent(event: string, button: Element): string {
  const { x, y, height, width } = button.getBoundingClientRect();
  const params = paramsOf(event);
  const place = { cood_x: x, cood_y: y, cood_height: height, cood_width: width };
  for (const [name, value] of Object.entries(place)) params.append(name, shortDecimal(value));
  return `${event.split('?')[0]}?${params}`;
}
