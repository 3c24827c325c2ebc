const hex = (byte: number) => byte.toString(16).padStart(2, '0');

/** A new random id, a UUID of version 4. Chrome 87 has no function for it. */
export function newId(): string {
  const bytes = crypto.getRandomValues(new Uint8Array(16));
  const digits = Array.from(bytes, hex).join('');
  const variant = '89ab'[(bytes[8] as number) % 4];
  return [
    digits.slice(0, 8),
    digits.slice(8, 12),
    `4${digits.slice(13, 16)}`,
    `${variant}${digits.slice(17, 20)}`,
    digits.slice(20),
  ].join('-');
}
