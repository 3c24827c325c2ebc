/*
 * Lets the clerk tick lots, search them and, if `addCodeState` is given, type new ones. Ticks and
 * additions all go through `change`, which keeps the ref `now` and the drawn state alike.
 * Confirming first waits for an addition under way, then adds text still standing in the field,
 * and closes with the `info` of the ticked items. Closing gives no list, which differs from
 * confirming with nothing ticked.
 */
import { useRef, useState } from 'preact/compat';
import { TileGrid } from '@/common_plugin/widget/tile_grid/tile_grid';
import { KQEmptyView, KQSearchBar } from '@/qelkitplugins_ui';
import type { Layer } from '@/toolkit/page_container';
import { TextEditingController } from '@/toolkit/text';
import { AddCode, type StockCodeAddState } from './add_code';
import { CodePopup } from './code_popup';
import style from './code_select.module.css';
import { CodeTile } from './code_tile';
import type { StockCodeItem } from './stock_code_select_page';

export interface CodeSelectOptions<Info> {
  /** Lets the clerk type a lot that is not there yet. */
  addCodeState?: StockCodeAddState<Info>;
}

interface Props<Info> extends CodeSelectOptions<Info> {
  items: readonly StockCodeItem<Info>[];
  layer: Layer<Info[]>;
}

export function StockCodeSelectWidget<Info>({ items: offered, layer, addCodeState }: Props<Info>) {
  // Only the first `offered` counts; later changes of that prop don't reach the popup.
  const [items, setItems] = useState(offered);
  const [search, setSearch] = useState('');
  // Held here rather than in `AddCode`, because `confirm` has to read text that was never
  // submitted.
  const [typed] = useState(() => new TextEditingController());
  /** The items before they are drawn: what is added last is confirmed with them. */
  const now = useRef(items);
  // The ref is set at once, while the state shows only after the next render; code that goes on
  // after an `await` must read the ref.
  const change = (next: readonly StockCodeItem<Info>[]) => {
    now.current = next;
    setItems(next);
  };
  const tick = (code: string, isSelected: (item: StockCodeItem<Info>) => boolean) =>
    change(
      now.current.map((item) => (item.code === code ? { ...item, isSelected: isSelected(item) } : item)),
    );
  // Ticks a lot that is listed already, and otherwise asks `onAdd` for it. The list can change
  // during that wait, so it is checked again before anything is appended.
  const add = async (code: string) => {
    // A lot that is on offer would come into the order twice.
    const isKnown = () => now.current.some((item) => item.code === code);
    const codes = now.current.map((item) => item.code);
    const added = isKnown() ? null : await addCodeState?.onAdd(code, codes);
    if (isKnown()) tick(code, () => true);
    else if (added) change([...now.current, added]);
  };
  /** What the server is still asked about: who confirms wants it, too. */
  const adding = useRef<Promise<void> | null>(null);
  // `finally` passes a failure on, so `AddCode` can still show it, and clears the ref so that a
  // later confirm doesn't wait for a finished request.
  const submit = (code: string) => {
    adding.current = add(code).finally(() => {
      adding.current = null;
    });
    return adding.current;
  };
  // If either addition fails, `close` isn't reached and the popup stays open with its ticks. Text
  // that was added just before is found in the list and merely ticked again.
  const confirm = async () => {
    await adding.current;
    if (typed.text) await add(typed.text);
    layer.close(now.current.filter(({ isSelected }) => isSelected).map(({ info }) => info));
  };
  // Counted over all items, not those shown, since a search hides ticked lots without unticking
  // them.
  const chosen = items.filter(({ isSelected }) => isSelected);
  const shown = items.filter(({ code }) => code.includes(search));
  return (
    <CodePopup title="选择批号" count={chosen.length} onClose={() => layer.close()} onConfirm={confirm}>
      <div className={style.search}>
        <KQSearchBar placeHolder="输入批号" inputingCallback={setSearch} clickCancel={() => setSearch('')} />
      </div>
      <div className={style.codes}>
        {addCodeState && <AddCode typed={typed} placeholder={addCodeState.placeholder} onAdd={submit} />}
        {items.length === 0 && !addCodeState && <KQEmptyView assetType="data" title="暂无相关数据" />}
        <TileGrid items={shown} keyOf={({ code }) => code} gap={12} margin={16}>
          {({ code, content, isSelected }) => (
            <CodeTile
              key={code}
              code={code}
              content={content}
              isSelected={isSelected}
              onPressed={() => tick(code, (item) => !item.isSelected)}
            />
          )}
        </TileGrid>
      </div>
    </CodePopup>
  );
}
