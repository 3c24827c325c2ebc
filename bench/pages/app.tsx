import { createApp, startApp } from '@/lumo_pad/app';
import { QelApm } from '@/qelkit_apm';
import { openPage } from '@/toolkit/page_container';
import { PageView } from '@/toolkit/page_store';
import { OrderPage } from '../../gallery/order/order_page';
import { painted } from './painted';

QelApm.init(startApp, createApp());
void openPage(null, () => <PageView page={OrderPage} args={{ count: 50 }} />);

// The page is there once its first row is: then comes the frame that shows it.
const rows = new MutationObserver(async () => {
  if (!document.querySelector('li')) return;
  rows.disconnect();
  document.title = String(await painted(0));
});
rows.observe(document.body, { childList: true, subtree: true });
