/** The same page drawn by hand: what the browser itself needs, and no more. */
import '@/qelkitplugins_ui/common/base';
import grid from '@/common_plugin/widget/goods_grid/goods_grid.module.css';
import stepperStyle from '@/qelkitplugins_ui/components/stepper/kq_stepper_view.module.css';
import buttonStyle from '@/qelkitplugins_ui/components/stepper/kq_stepper_view_button.module.css';
import fieldStyle from '@/qelkitplugins_ui/components/text_field/cupertino_text_field.module.css';
import style from '../../gallery/order/order.module.css';
import { makeLine, makeLines, type OrderLine } from '../../gallery/order/order_line';
import { hostPort } from './host_port';
import { offer, painted } from './painted';

/**
 * The fields of an order line, made writable, because `change` sets the count in place.
 */
type Line = { -readonly [Field in keyof OrderLine]: OrderLine[Field] };

/**
 * Only this many rows are in the document when an order opens. The others exist as data, and as
 * empty height below the list.
 */
const VISIBLE = 9;
const ROW_HEIGHT = 90;
let lines: Line[] = [];
/**
 * Kept equal to the sum of all counts by adding differences, so that a key press needn't go
 * through 2,000 lines.
 */
let total = 0;
let port: MessagePort | undefined;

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
// `row` can be called above its declaration because function declarations are hoisted. `element`
// is a constant and has to come first.
area.append(row('商品', [], ['条码', '数量', '可用库存', '单位', '备注']), rows, after);
page.append(area, summary);
root.append(page);

function row(name: string, details: readonly string[], cells: (string | HTMLElement)[]) {
  const line = element(grid.line);
  const fixed = element(grid.left);
  const goods = element(grid.cell);
  goods.append(element('', name, 'b'), ...details.map((detail) => element(style.detail, detail, 'span')));
  fixed.append(goods);
  line.append(fixed);
  for (const content of cells) {
    const cell = element(grid.cell);
    cell.append(content);
    line.append(cell);
  }
  return line;
}

/** The kit's stepper, its parts and styles, with the least that makes it work. */
function stepper(line: Line) {
  const box = element(stepperStyle.stepper);
  box.dataset.type = 'Square';
  // The markup holds class names and fixed labels only. The count is set as the input's property
  // below.
  box.innerHTML = `
    <button type="button" class="${buttonStyle.button}" aria-label="减少" data-type="Center"></button>
    <div class="${stepperStyle.box}" data-editable="true"><label class="${fieldStyle.field} ${stepperStyle.field}"
      data-align="center"><input class="${fieldStyle.input}" aria-label="数量" inputmode="decimal"></label></div>
    <button type="button" class="${buttonStyle.button}" aria-label="增加" data-type="Center" data-plus></button>`;
  const [less, more] = box.querySelectorAll('button') as unknown as [HTMLButtonElement, HTMLButtonElement];
  const input = box.querySelector('input') as HTMLInputElement;
  input.value = String(line.count);
  // Stops at 0, so a count never becomes negative.
  less.onclick = () => change(line, Math.max(0, line.count - 1));
  more.onclick = () => change(line, line.count + 1);
  // Drops everything but digits. An emptied field gives `Number('')`, which is 0, and `change`
  // then writes that 0 into the field.
  input.oninput = () => change(line, Number(input.value.replace(/\D/g, '')));
  return box;
}

function lineRow(line: Line) {
  const item = element('', '', 'li');
  // `change` finds the row again by this id.
  item.id = line.code;
  item.append(row(line.name, line.details, [line.code, stepper(line), String(line.stock), line.unit, '-']));
  return item;
}

function change(line: Line, count: number) {
  // Has to come before the new count is stored: from 3 to 5 it adds 2, and afterwards the
  // difference would be 0.
  total += count - line.count;
  line.count = count;
  const input = document.getElementById(line.code)?.querySelector('input');
  // A line without a row changes in the data only. The field is written only when its text
  // differs: "7" stays untouched while someone types, but "07" becomes "7".
  if (input && input.value !== String(count)) input.value = String(count);
  showTotal();
}

function showTotal() {
  summary.textContent = `共 ${lines.length} 种，${total} 件`;
}

offer({
  read(reply) {
    // The worker is started by the first read and keeps that reply for all later ones.
    port ??= hostPort(reply);
    port.postMessage('{"type":"call","id":1}');
    return new Promise((resolve) => {
      // Set in the same task as the request, so the answer can't arrive before it. Assigning
      // `onmessage` also starts the port.
      (port as MessagePort).onmessage = ({ data }) => {
        const delivered = performance.now();
        // Parsed twice: first the envelope, then the reply, which travels in it as a text.
        JSON.parse(JSON.parse(data).value);
        resolve(performance.now() - delivered);
      };
    });
  },
  open(reply) {
    const start = performance.now();
    lines = JSON.parse(reply).lines;
    total = lines.reduce((sum, line) => sum + line.count, 0);
    rows.textContent = '';
    rows.append(...lines.slice(0, VISIBLE).map(lineRow));
    // Stands in for the rows that aren't drawn, so the list scrolls over its full length: 2,000
    // lines give 1,991 × 90 = 179,190 pixels.
    after.style.height = `${(lines.length - VISIBLE) * ROW_HEIGHT}px`;
    showTotal();
    return painted(start);
  },
  scan(code) {
    const start = performance.now();
    const known = lines.find((line) => line.code === code);
    // A known line may have no row, and then only its count and the total change.
    if (known) change(known, known.count + 1);
    else {
      // Takes the id back out of the code: "6900000050100" without its "69" is 50100 as a number.
      // The count is 1, for this first scan.
      const line = { ...makeLine(Number(code.slice(2))), count: 1 };
      lines.unshift(line);
      total++;
      rows.prepend(lineRow(line));
      // One row in, one row out: the number of drawn rows stays the same, and the line that loses
      // its row stays in `lines`.
      rows.lastChild?.remove();
      showTotal();
    }
    return painted(start);
  },
  counts: () => Object.fromEntries(lines.map((line) => [line.code, line.count])),
});

// For the measure of the start, the page opens an order by itself and writes the time since its
// navigation began into the title, where the benchmark looks for a number.
if (location.search === '?start') {
  void window.bench.open(JSON.stringify({ lines: makeLines(50) })).then(() => {
    document.title = String(performance.now());
  });
}
