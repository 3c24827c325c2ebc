/** Codes of gift cards and coupons, card numbers, and whatever opens a door. */
const SECRET = /codes?$|card_?no|password|secret|token|^clientId$|^inputStr$/i;

const isSecret = (name: string, channel: string) =>
  SECRET.test(name) || (name === 'key' && channel === 'retail_printer_setting_channel');

/** The arguments of a host call as text, without what nobody else may read: also inside of JSON texts. */
export function argumentsText(channel: string, args: unknown): string {
  const mask = (value: unknown) =>
    JSON.stringify(value, (name, part) => {
      if (part !== null && part !== '' && isSecret(name, channel)) return '***';
      if (typeof part === 'bigint') return String(part);
      return typeof part === 'string' && /^\s*[[{]/.test(part) ? maskJson(part) : part;
    });
  const maskJson = (text: string) => {
    try {
      return mask(JSON.parse(text));
    } catch {
      return text;
    }
  };
  return mask(args ?? null);
}
