/** Direct and group chats and their messages. */
export const conversations = {};
