import { FocusNode, TextEditingController } from '@/toolkit/text';

/** The search field of the picker, for a page that lets scans into it. */
export class GoodsSearch {
  readonly controller = new TextEditingController();
  readonly focusNode = new FocusNode();
  /** The picker says how it searches. */
  submit: (text: string) => unknown = () => {};

  /** Searches for a scanned code where the caret stands in the field; false where it doesn't. */
  takes(code: string): boolean {
    if (!this.focusNode.hasFocus) return false;
    this.controller.text = code;
    void this.submit(code);
    return true;
  }
}
