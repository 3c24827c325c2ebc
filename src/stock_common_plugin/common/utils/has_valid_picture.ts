import { isObject } from '@/toolkit/model';

/** Whether a goods' picture text, a JSON list, names one. */
export function hasValidPicture(text: string | null): boolean {
  try {
    const [first] = JSON.parse(text ?? '[]');
    return Boolean(isObject(first) ? first.url : typeof first === 'string' && first);
  } catch {
    return false;
  }
}
