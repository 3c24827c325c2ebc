/** The slight knock that a thing gives when it is taken or turned over, on tablets that can. */
export const knock = () => void navigator.vibrate?.(10);
