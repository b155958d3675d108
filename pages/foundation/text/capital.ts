/** For words that may begin a line, or stand within one. */
export const capital = (text: string): string => text.charAt(0).toUpperCase() + text.slice(1);
