/** The same page drawn by hand: what the browser itself needs, and no more. */
import '@/qelkitplugins_ui/common/base';
import style from '../../gallery/order/order.module.css';
import { makeLine, type OrderLine } from '../../gallery/order/order_state';
import { offer, painted } from './painted';

type Line = { -readonly [Field in keyof OrderLine]: OrderLine[Field] };

const VISIBLE = 9;
const ROW_HEIGHT = 90;
let lines: Line[] = [];
let total = 0;

const element = (className: string | undefined, text = '', tag = 'div') => {
  const made = document.createElement(tag);
  if (className) made.className = className;
  if (text) made.textContent = text;
  return made;
};

const root = document.getElementById('root') as HTMLElement;
const page = element(style.order);
const area = element(style.area);
const rows = element('', '', 'ul');
const after = element('');
const summary = element(style.summary, '', 'footer');
area.append(row('商品', [], ['条码', '数量', '可用库存', '单位', '备注']), rows, after);
page.append(area, summary);
root.append(page);

function row(name: string, details: readonly string[], cells: (string | HTMLElement)[]) {
  const line = element(style.line);
  const goods = element(style.goods);
  goods.append(element('', name, 'b'), ...details.map((detail) => element('', detail, 'span')));
  line.append(goods);
  for (const content of cells) {
    const cell = element(style.cell);
    cell.append(content);
    line.append(cell);
  }
  return line;
}

function stepper(line: Line) {
  const box = element(style.stepper);
  const less = element('', '−', 'button') as HTMLButtonElement;
  const more = element('', '+', 'button') as HTMLButtonElement;
  const input = element('', '', 'input') as HTMLInputElement;
  input.value = String(line.count);
  input.setAttribute('aria-label', `数量 ${line.id}`);
  less.disabled = line.count === 0;
  less.onclick = () => change(line, line.count - 1);
  more.onclick = () => change(line, line.count + 1);
  input.oninput = () => change(line, Number(input.value.replace(/\D/g, '')));
  box.append(less, input, more);
  return box;
}

function lineRow(line: Line) {
  const item = element('', '', 'li');
  item.id = line.code;
  item.append(row(line.name, line.details, [line.code, stepper(line), String(line.stock), line.unit, '-']));
  return item;
}

function change(line: Line, count: number) {
  total += count - line.count;
  line.count = count;
  const input = document.getElementById(line.code)?.querySelector('input');
  if (input && input.value !== String(count)) input.value = String(count);
  showTotal();
}

function showTotal() {
  summary.textContent = `共 ${lines.length} 种，${total} 件`;
}

offer({
  open(reply) {
    const start = performance.now();
    lines = JSON.parse(reply).lines;
    total = lines.reduce((sum, line) => sum + line.count, 0);
    rows.append(...lines.slice(0, VISIBLE).map(lineRow));
    after.style.height = `${(lines.length - VISIBLE) * ROW_HEIGHT}px`;
    showTotal();
    return painted(start);
  },
  scan(code) {
    const start = performance.now();
    const known = lines.find((line) => line.code === code);
    if (known) change(known, known.count + 1);
    else {
      const line = { ...makeLine(Number(code.slice(2))), count: 1 };
      lines.unshift(line);
      total++;
      rows.prepend(lineRow(line));
      rows.lastChild?.remove();
      showTotal();
    }
    return painted(start);
  },
  counts: () => Object.fromEntries(lines.map((line) => [line.code, line.count])),
});
