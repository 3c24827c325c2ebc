/*
 * Opens a popup in which a clerk searches for a customer by name, then picks one from the list or
 * creates one under the typed name. Either way the popup closes with the customer, and cancelling
 * closes it with none. Searching and creating share the typed name and the same `find`, which lets
 * only the newest search change the list.
 */
import { useRef, useState } from 'preact/compat';
import { createOnce, orShowAnew } from '@/common_plugin/service/unanswered';
import { sayError } from '@/common_plugin/utils/say_reply';
import { KQSearchInputWidget } from '@/common_plugin/widget/ui_kits/kq_search_input_widget';
import { KQButton, KQEmptyView, KQLoading, KQToast, showModalPopup, usePress } from '@/qelkitplugins_ui';
import { LongList, rowsOf } from '@/toolkit/long_list';
import type { Anchor } from '@/toolkit/page_container';
import { copyWith } from '@/toolkit/page_store';
import { PhysicalCardService } from '../../../common/service/physical_card_service';
import type { PurchaseItemResponse } from '../model/purchase_response';
import style from './purchase_customer_card.module.css';

/** Null when none was chosen. */
export const choosePurchaseCustomer = (anchor: Anchor) =>
  showModalPopup<PurchaseItemResponse>(anchor, (popup) => <PurchaseCustomerCard close={popup.close} />, {
    label: '购卡客户',
    width: 400,
    height: 400,
  });

interface Props {
  close: (customer?: PurchaseItemResponse) => void;
}

/** Finds the customer whom cards are booked to, or makes a new one by the name in the field. */
function PurchaseCustomerCard({ close }: Props) {
  const box = useRef<HTMLDivElement>(null);
  // A ref and not state: typing needs no new render, and the handlers read the latest text when
  // they run.
  const name = useRef('');
  const searches = useRef(0);
  // Null until a search has been answered. The create button depends on it, so nobody is offered a
  // creation before seeing whether the name exists; an empty result counts as an answer.
  const [found, setFound] = useState<PurchaseItemResponse[] | null>(null);

  // Gives the name without outer spaces, or an empty string after telling the clerk to type one.
  // Callers must stop on the empty string.
  const typedName = () => {
    const text = name.current.trim();
    if (!text) KQToast.showError(box.current, '请输入购卡客户');
    return text;
  };
  const find = async (text: string) => {
    // Each search takes the next number. If search 2 is answered before search 1, the late answer
    // finds 1 !== 2 and is dropped, so the list matches the newest search.
    const run = ++searches.current;
    try {
      const customers = await PhysicalCardService.queryPurchasCustomer(text);
      if (run === searches.current) setFound(customers);
    } catch (error) {
      // A failure of an overtaken search is swallowed for the same reason. The newest one's is
      // passed on to the caller, and the list stays as it was.
      if (run === searches.current) throw error;
    }
  };
  const search = async () => {
    const text = typedName();
    // Taken before the wait, because the ref is emptied when the popup goes away while the search
    // is running.
    const { current: anchor } = box;
    if (text) await find(text).catch((error) => sayError(anchor, error));
  };
  const create = async () => {
    const text = typedName();
    if (!text) return;
    const { current: anchor } = box;
    // A creation whose answer is lost may still have made the customer, so the search is run again
    // to let the clerk look for it. When this rejects, the lines below are skipped: no success is
    // announced and the popup stays open.
    const customer = await orShowAnew(
      KQLoading.during(anchor, () => createOnce(() => PhysicalCardService.createPurchasCustomer(text))),
      () => find(text),
    );
    KQToast.showSuccess(anchor, '创建成功');
    close(customer);
  };

  return (
    <div ref={box} className={style.card}>
      <KQSearchInputWidget
        placeholder="请输入购卡客户"
        inputingCallback={(text) => {
          name.current = text;
        }}
        inputSubmitted={search}
        clickCancel={() => close()}
      />
      {found && (
        <>
          <div className={style.found}>
            {found.length === 0 ? (
              <KQEmptyView assetType="search" title="未找到购卡客户" />
            ) : (
              <LongList
                rowHeight={45}
                rows={rowsOf(
                  found,
                  ({ tagId }) => String(tagId),
                  (customer) => (
                    <Customer
                      name={customer.tagName}
                      onChoose={() => close(copyWith(customer, { isChecked: true }))}
                    />
                  ),
                )}
              />
            )}
          </div>
          <footer className={style.create}>
            <KQButton title="创建购卡客户" size="normal" type="fill" onPressed={create} />
          </footer>
        </>
      )}
    </div>
  );
}

/**
 * The name may be null, in which case the row is an empty button that can still be chosen.
 */
const Customer = ({ name, onChoose }: { name: string | null; onChoose: () => void }) => (
  <button type="button" className={style.customer} {...usePress(onChoose)}>
    {name}
  </button>
);
