import { useEffect } from "react";
import { useStore } from "zustand";
import { OnEscape } from "../../../foundation/layers/OnEscape";
import type { ChatHands } from "../createChat";
import type { RowKeys } from "./rowKeys";

interface Props {
  hands: ChatHands;
  rowKeys: RowKeys;
}

/** For as long as the focus walks the rows, it is kept there, and Escape leads back to the box. */
export function Walking({ hands: { chat, viewport }, rowKeys }: Props) {
  const isWalking = useStore(rowKeys.isWalking);
  const { list } = viewport.scroller;

  useEffect(() => rowKeys.start(), [rowKeys]);

  useEffect(() => {
    const rows = list();
    if (!isWalking || !rows) return;
    const changes = new MutationObserver(rowKeys.keepFocus);
    changes.observe(rows, { childList: true, subtree: true });
    return () => changes.disconnect();
  }, [isWalking, list, rowKeys]);

  return isWalking && <OnEscape onEscape={chat.focusComposer} />;
}
