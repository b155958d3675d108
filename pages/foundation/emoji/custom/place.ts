import { createContext, useContext } from "react";

/** The constellation whose chat is open; none in direct and group chats. */
export const EmojiPlace = createContext<string | null>(null);

export const useEmojiPlace = () => useContext(EmojiPlace);
