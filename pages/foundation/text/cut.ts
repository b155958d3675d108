/** The start of a text, without half an emoji at its end. */
export const cut = (text: string, max: number) => text.slice(0, max).replace(/\p{Surrogate}$/u, "");
