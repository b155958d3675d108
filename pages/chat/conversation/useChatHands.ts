import { use, useEffect, useLayoutEffect, useState } from "react";
import { Covered } from "../../foundation/layers/Coverable";
import { isFocusFree } from "../../foundation/layers/focus";
import { isDialogOpen, onceUncovered } from "../../foundation/layers/stack";
import type { ChatViewProps } from "./ChatViewProps";
import type { Chat } from "./chat";
import { type ChatHands, createChat } from "./createChat";

/** The hands of one chat, for as long as its view is there. Whoever opens it may write at once. */
export function useChatHands(props: ChatViewProps): ChatHands {
  const [hands] = useState(() => createChat(props));
  const { chat } = hands;
  const covered = use(Covered);

  useLayoutEffect(() => hands.takeProps(props));
  useLayoutEffect(() => chat.store.setState({ covered }), [chat, covered]);
  useLayoutEffect(() => hands.start(), [hands]);
  useEffect(() => {
    if (!chat.store.getState().stepsIn) beginWriting(chat);
  }, [chat]);
  return hands;
}

export function beginWriting(chat: Chat): void {
  if (isDialogOpen()) focusOnceUncovered(chat);
  else chat.focusComposer();
}

/** What covers the chat gives the focus back, unless that came from what has gone meanwhile. */
export const focusOnceUncovered = ({ focusComposer }: Chat) =>
  onceUncovered(() => isFocusFree() && focusComposer());
