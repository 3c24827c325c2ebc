/*
 * Declares the shape of a server reply and its one-line text form, which leaves out errorData.
 */
import { writeJson } from '@/toolkit/host_link';
import { any, int, model, text } from '@/toolkit/model';

/** The server's reply. */
export class HttpResponse extends model('HttpResponse', {
  code: int,
  message: text,
  result: any,
  errorData: any.key('error_data'),
}) {
  override toString() {
    // A string goes in as it is; JSON would put quotes around it.
    const result = typeof this.result === 'string' ? this.result : writeJson(this.result);
    return `message: ${this.message}, code = ${this.code}, result: ${result}`;
  }
}
