/** Milliseconds since 1970, counted on from when the page began: nobody can set them back. */
export const localNow = (): number => performance.timeOrigin + performance.now();
