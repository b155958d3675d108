export const EmojiPage = () => null;
