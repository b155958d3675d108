interface Props {
  openChatId: string | null;
  /** Another screen lies over the chats. It shows the calls of voice nebulas itself. */
  covered: boolean;
  onOpenChat: (conversationId: string) => void;
}

/** The picture of a call whose chat is not open, over whatever is. */
export function CallFloat(_props: Props) {
  return null;
}
