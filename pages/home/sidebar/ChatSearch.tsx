import { useRef, useState } from "react";
import { RESULTS_ID, resultId } from "../../chat/list/ChatListProps";
import { SearchField } from "../../foundation/controls/SearchField";
import { OnEscape } from "../../foundation/layers/OnEscape";
import { shortcutLabel } from "../../foundation/platform";
import {
  chatSearchRef,
  endSearch,
  onChatSearchKey,
  setChatQuery,
  useChatResults,
  useChatSearch,
} from "../state/chats/search";

const LABEL = "Find a friend or chat";
const QUERY_MAX = 40;

/** Its results take the place of the chat list, and the arrow keys walk them from here. */
export function ChatSearch() {
  const chatQuery = useChatSearch((search) => search.chatQuery);
  const { results, highlighted } = useChatResults();
  const [focused, setFocused] = useState(false);
  const cameFrom = useRef<HTMLElement>(null);

  function leave(): void {
    endSearch();
    cameFrom.current?.focus({ preventScroll: true });
  }

  return (
    <>
      <SearchField
        ref={chatSearchRef}
        role="combobox"
        aria-label={LABEL}
        aria-autocomplete="list"
        aria-expanded={chatQuery.trim() !== ""}
        aria-controls={RESULTS_ID}
        aria-activedescendant={results.length > 0 ? resultId(highlighted) : undefined}
        placeholder={LABEL}
        title={`${LABEL}. ${shortcutLabel("K")} jumps anywhere`}
        maxLength={QUERY_MAX}
        value={chatQuery}
        onChange={setChatQuery}
        onKeyDown={onChatSearchKey}
        onFocus={({ relatedTarget: from }) => {
          if (from instanceof HTMLElement) cameFrom.current = from;
          setFocused(true);
        }}
        onBlur={() => setFocused(false)}
      />
      {focused && <OnEscape onEscape={leave} />}
    </>
  );
}
