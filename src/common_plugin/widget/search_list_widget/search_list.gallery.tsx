/*
 * Shows the searchable vendor list in its variants: with or without a title, a search field and an
 * extra switch. A button opens the list in a modal route, and the list fetches its rows page by
 * page from `ask`, which plays the server with a short delay. A tapped row goes to `panel.close`,
 * which settles the promise that the opening button waits for.
 */
import { useState } from 'preact/compat';
import { KQCheckBoxV3 } from '@/qelkitplugins_ui';
import { wait } from '@/toolkit/wait';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { KQModalRoute } from '../modal/modal_route';
import { MatchedText, SearchListViewWidget } from './search_list_view_widget';

/**
 * Makes three pages of 20, 20 and 5 rows, so that scrolling has something to load.
 */
const vendors = Array.from({ length: 45 }, (_, index) => `供应商 ${index + 1}`);

/**
 * Filters first and cuts the page afterwards, so pages count matches, not vendors: for page 3
 * without a text it takes 40 to 60 and gets the last 5.
 */
async function ask(text: string, pageNo: number) {
  await wait(300);
  return vendors.filter((vendor) => vendor.includes(text)).slice((pageNo - 1) * 20, pageNo * 20);
}

/** With half of the vendors, or all. */
function ShopVendors({ placeholder }: { placeholder?: string }) {
  const open = (button: Element) => {
    // Lives as long as one opening of the panel, so the switch starts off each time. `ask` and
    // `trailing` share it through the closure.
    let showsAll = false;
    return KQModalRoute.push(button, 0.4, (panel) => (
      <SearchListViewWidget
        title="选择供应商"
        placeholder={placeholder}
        ask={async (text, pageNo) =>
          (await ask(text, pageNo)).filter((vendor) => showsAll || Number(vendor.slice(4)) % 2)
        }
        keyOf={String}
        trailing={(reload) => (
          <KQCheckBoxV3
            value={showsAll}
            label="显示全部"
            onChanged={(value) => {
              // Must be set before `reload`, since the new request reads it to decide whether even
              // numbers pass.
              showsAll = value;
              reload();
            }}
          />
        )}
        onChoose={panel.close}
      >
        {(name) => name}
      </SearchListViewWidget>
    ));
  };
  return (
    <button type="button" onClick={(event) => open(event.currentTarget)}>
      选择供应商
    </button>
  );
}

function Vendor({ title, placeholder }: { title?: string; placeholder?: string }) {
  const [chosen, setChosen] = useState('供应商 3');
  const choose = async (button: Element) => {
    const vendor = await KQModalRoute.push<string>(button, 0.4, (panel) => (
      <SearchListViewWidget
        title={title}
        placeholder={placeholder}
        emptyText="未找到对应供应商"
        ask={ask}
        keyOf={String}
        chosen={chosen}
        onChoose={panel.close}
      >
        {(name, text) => <MatchedText text={name} match={text} />}
      </SearchListViewWidget>
    ));
    // Closing the panel without a choice gives nothing, and then the old vendor stays.
    if (vendor) setChosen(vendor);
  };
  return (
    <button type="button" onClick={(event) => choose(event.currentTarget)}>
      {chosen}
    </button>
  );
}

export default {
  title: 'Search list',
  states: {
    'with a title and a search field': () => <Vendor title="选择供应商" placeholder="输入供应商名称" />,
    'without a title': () => <Vendor placeholder="输入供应商名称" />,
    'with a switch beside the search field': () => <ShopVendors placeholder="输入供应商名称" />,
    'with a switch beside the title': () => <ShopVendors />,
    'nothing but the list': () => <Vendor />,
  },
} satisfies GalleryEntry;
