/** Chats and their messages. */
export type ChatEvent = { type: "conversations:changed" };
