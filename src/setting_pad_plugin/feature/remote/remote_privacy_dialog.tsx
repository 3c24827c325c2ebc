import { RetailPrinterSettingChannel } from '@/common_plugin/service/channel/retail_printer_setting_channel';
import { webPages } from '@/common_plugin/utils/web_pages';
import { showAlert } from '@/common_plugin/widget/alert/show_alert';
import { KQLinkButton } from '@/qelkitplugins_ui';
import type { Anchor } from '@/toolkit/page_container';
import style from './remote_privacy_dialog.module.css';

const TITLE = '隐私与远程协助服务协议';

export const TermsLink = () => (
  <KQLinkButton
    text={`《${TITLE}》`}
    onPressed={() => RetailPrinterSettingChannel.openWebPage(webPages.remoteServiceAgreement, TITLE)}
  />
);

/** Who hasn't ticked the terms is asked for them; true once he agrees. */
export const askForTerms = async (anchor: Anchor) =>
  (await showAlert(anchor, <RemotePrivacyDialog />, ['不同意', '同意并开始协助'])) === '同意并开始协助';

const RemotePrivacyDialog = () => (
  <div className={style.content}>
    <h2>隐私声明保护指引</h2>
    <p>进入下一步前，请先阅读并同意禾聚的</p>
    <TermsLink />
  </div>
);
