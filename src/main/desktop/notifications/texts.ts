export const TITLE_MAX = 100;
export const BODY_MAX = 300;

/** Leaves no half of an emoji: Windows may refuse the whole toast for one, and the server a message. */
export const cut = (text: string, max: number): string =>
  text.slice(0, max).replace(/\p{Surrogate}/gu, "");
