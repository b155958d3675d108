/** For reading: with a true minus sign, which no roll may hold. */
export const signed = (number: number): string => (number < 0 ? `−${-number}` : `+${number}`);
