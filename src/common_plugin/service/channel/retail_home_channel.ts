import { answerOf, hostChannel, invoke, keepSecret, takes } from '@/toolkit/host_link';
import { any } from '@/toolkit/model';
import { doubleTap, pageContainer } from '@/toolkit/page_container';

export enum PresentModalType {
  /** The modal slides in from the right. */
  right = 'right',
}

interface OpenModalArguments {
  url: string;
  presentModalType?: PresentModalType;
  outsideClose: boolean;
  params?: Record<string, unknown>;
}

const channel = hostChannel('retail_home_channel', {
  openModal: takes<OpenModalArguments>().gives(any),
  closeModal: takes().gives(any),
  close_vantu_page: takes().gives(any),
  showMenuBar: takes().gives(any),
});
keepSecret(
  channel.name,
  'cardNo',
  'cardNoArray',
  'code',
  'verifyCode',
  'voucher',
  'phone',
  'mobile',
  'holder',
);

interface OpenModalOptions {
  presentModalType?: PresentModalType;
  /** Whether a tap beside the modal closes it. Default: true. */
  outsideClose?: boolean;
}

/** When each open modal was asked for, by its route name. */
const openSince = new Map<string, number>();

/** The host's own pages and modals. */
export const RetailHomeChannel = {
  /**
   * Opens a page, ours or the host's, as a modal of the host. Resolves with what it hands back, of whatever type,
   * and with null when it was closed without an answer.
   *
   *     const member = await RetailHomeChannel.openModal('//member/association_search', { EXTRA_MEMBER_FROM_PREPAY: 4 });
   *     if (member) …
   *
   * The second tap of a double tap opens nothing, and its promise never settles.
   */
  async openModal(
    url: string,
    params?: Record<string, unknown> | null,
    { presentModalType, outsideClose = true }: OpenModalOptions = {},
  ): Promise<unknown> {
    if (performance.now() - (openSince.get(url) ?? Number.NEGATIVE_INFINITY) < doubleTap)
      return new Promise(() => {});
    openSince.set(url, performance.now());
    const sent = {
      url,
      ...(presentModalType && { presentModalType }),
      outsideClose,
      ...(params && { params }),
    };
    const open = () => invoke(channel, 'openModal', sent);
    try {
      // The host has one of our own pages opened by us, which then covers the page that asks.
      return answerOf(await (pageContainer.builderOf(url) ? open() : pageContainer.underHost(url, open)));
    } finally {
      openSince.delete(url);
    }
  },

  closeModal() {
    void invoke(channel, 'closeModal', null);
  },

  /** Closes the page of ours that the host shows. */
  closeVantuPage() {
    void invoke(channel, 'close_vantu_page', null);
  },

  showMenuBar() {
    void invoke(channel, 'showMenuBar', null);
  },
};
