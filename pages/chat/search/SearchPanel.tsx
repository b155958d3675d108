import { useRef, useState } from "react";
import type { FoundMessage } from "../../../bridge/records/Message";
import { IconButton } from "../../foundation/controls/IconButton";
import { SearchField } from "../../foundation/controls/SearchField";
import { Segmented } from "../../foundation/controls/Segmented";
import { CloseIcon } from "../../foundation/icons/editing";
import { isDialogOpen } from "../../foundation/layers/stack";
import { useLayer } from "../../foundation/layers/useLayer";
import { useAfterChange } from "../../foundation/useAfterChange";
import { useConversation } from "../basics/conversations";
import { chatTitle } from "../basics/titles";
import { Results } from "./Results";
import styles from "./SearchPanel.module.css";
import { useSearch } from "./useSearch";

const QUERY_MAX = 100;

const PLACES = [
  { value: "chat", label: "This chat" },
  { value: "all", label: "All chats" },
] as const;

export interface SearchRequest {
  /** The chat to search; null for all. */
  chatId: string | null;
  /** What that chat is called, where it is in no list. */
  title?: string;
  /** Without one, what has been typed in the open panel stays. */
  query?: string;
}

interface Props {
  /** Each new object is a new request, and takes the focus back into the field. */
  request: SearchRequest;
  onOpen: (message: FoundMessage) => void;
  onClose: () => void;
}

/** Finds messages by their words, beside the chats. */
export function SearchPanel({ request, onOpen, onClose }: Props) {
  const { chatId } = request;
  const [heard, setHeard] = useState(request);
  const [typed, setTyped] = useState(request.query ?? "");
  const [place, setPlace] = useState(chatId);
  if (heard !== request) {
    setHeard(request);
    if (request.query !== undefined) setTyped(request.query);
    if (heard.chatId !== chatId) setPlace(chatId);
  }
  const search = useSearch(typed, place);

  const chat = useConversation(chatId);
  const title = chat ? chatTitle(chat) : (request.title ?? "this chat");
  const field = useRef<HTMLInputElement>(null);
  const panel = useLayer<HTMLElement>({ onClose, beside: true });

  function beginAnew(): void {
    if (isDialogOpen()) return;
    field.current?.focus({ preventScroll: true });
    field.current?.select();
  }
  useAfterChange(request, beginAnew);
  useAfterChange(place, beginAnew);

  return (
    <section ref={panel} aria-labelledby="message-search" className={styles.panel}>
      <div className={styles.head}>
        <h2 id="message-search">Search messages</h2>
        <IconButton label="Close search" onClick={onClose}>
          <CloseIcon />
        </IconButton>
      </div>
      <div className={styles.question}>
        <SearchField
          ref={field}
          aria-label="Search messages"
          placeholder={place ? `Search ${title}` : "Search all chats"}
          maxLength={QUERY_MAX}
          value={typed}
          onChange={setTyped}
        />
        {chat && (
          <Segmented
            label="Where to search"
            options={PLACES}
            value={place ? "chat" : "all"}
            onChange={(value) => setPlace(value === "chat" ? chatId : null)}
          />
        )}
      </div>
      <Results search={search} onOpen={onOpen} />
    </section>
  );
}
