import { hostChannel, invoke, takes } from '@/toolkit/host_link';
import { any, record } from '@/toolkit/model';
import { pageContainer } from '@/toolkit/page_container';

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
  openModal: takes<OpenModalArguments>().gives(record(any)),
  closeModal: takes().gives(any),
  close_vantu_page: takes().gives(any),
  showMenuBar: takes().gives(any),
});

type ModalResult = Record<string, unknown> | null;

interface OpenModalOptions {
  presentModalType?: PresentModalType;
  /** Whether a tap beside the modal closes it. Default: true. */
  outsideClose?: boolean;
  /** Gets what the modal hands back when it closes. */
  onSuccess?: (result: ModalResult) => void;
  /** Gets the failure of the host or of `onSuccess`. Without it a failure is dropped. */
  onError?: (error: unknown) => void;
}

/** The second tap of a double tap comes within this time. */
const DOUBLE_TAP = 500;
/** When each open modal was asked for, by its route name. */
const openSince = new Map<string, number>();

/** The host's own pages and modals. */
export const RetailHomeChannel = {
  /** Opens a page, ours or the host's, as a modal of the host. The second tap of a double tap opens nothing. */
  openModal(url: string, params?: Record<string, unknown> | null, options: OpenModalOptions = {}) {
    const { presentModalType, outsideClose = true, onSuccess, onError } = options;
    if (performance.now() - (openSince.get(url) ?? Number.NEGATIVE_INFINITY) < DOUBLE_TAP) return;
    openSince.set(url, performance.now());
    const sent = {
      url,
      ...(presentModalType && { presentModalType }),
      outsideClose,
      ...(params && { params }),
    };
    const open = () => invoke(channel, 'openModal', sent);
    // The host has one of our own pages opened by us, which then covers the page that asks.
    (pageContainer.builderOf(url) ? open() : pageContainer.underHost(url, open))
      .finally(() => openSince.delete(url))
      .then(onSuccess)
      .catch((error) => onError?.(error));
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
