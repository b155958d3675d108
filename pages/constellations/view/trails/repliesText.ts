export const repliesText = (count: number) => (count === 1 ? "1 reply" : `${count} replies`);
