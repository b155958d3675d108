interface Props {
  openChatId: string | null;
  onOpenChat: (conversationId: string) => void;
}

/** In the sidebar: the call whose chat is not open, or the one that I am in on another device. */
export function CallStrip(_props: Props) {
  return null;
}
