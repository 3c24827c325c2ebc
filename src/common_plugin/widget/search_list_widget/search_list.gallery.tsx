import { useState } from 'preact/compat';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { KQModalRoute } from '../modal/modal_route';
import { MatchedText, SearchListViewWidget } from './search_list_view_widget';

const vendors = Array.from({ length: 45 }, (_, index) => `供应商 ${index + 1}`);

async function ask(text: string, pageNo: number) {
  await new Promise((resolve) => setTimeout(resolve, 300));
  return vendors.filter((vendor) => vendor.includes(text)).slice((pageNo - 1) * 20, pageNo * 20);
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
    'nothing but the list': () => <Vendor />,
  },
} satisfies GalleryEntry;
