/** What somebody in the chat has sent flying, over the messages. */
export function ChatFireflies() {
  return null;
}
