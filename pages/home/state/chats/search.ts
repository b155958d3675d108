// The sidebar's "Find a friend or chat".
import { createRef, type KeyboardEvent, useMemo } from "react";
import { useConversations } from "../../../chat/basics/conversations";
import { type FoundChat, findChats } from "../../../chat/basics/search";
import { sessionStore } from "../../../foundation/answers/session";
import { useFriends } from "../../../people/basics/friends";
import { litAt, placeOf, useLit } from "../lit";
import { openFromList } from "../place";
import { openChatWith } from "./actions";

const NO_RESULTS: FoundChat[] = [];

export const useChatSearch = sessionStore(() => ({ chatQuery: "", lit: litAt(0) }));

/** For the search box, so that it can be made to give up the focus. */
export const chatSearchRef = createRef<HTMLInputElement>();

export const setChatQuery = (chatQuery: string) =>
  useChatSearch.setState({ chatQuery, lit: litAt(0) });

const keyOf = (found: FoundChat) =>
  found.kind === "person" ? found.user.id : found.conversation.id;

/** While nothing is typed, no change of chats or friends redraws the caller. */
export function useChatResults() {
  const query = useChatSearch(({ chatQuery }) => chatQuery.trim());
  const chats = useConversations(({ byId }) => (query ? byId : null));
  const friends = useFriends(({ friendsById }) => (query ? friendsById : null));
  const results = useMemo(
    () => (chats && friends ? findChats(query, chats.values(), friends.values()) : NO_RESULTS),
    [query, chats, friends],
  );
  const lit = useChatSearch((search) => search.lit);
  const highlighted = useLit(results.map(keyOf), lit, (lit) => useChatSearch.setState({ lit }));
  return { results, highlighted };
}

export function endSearch(): void {
  setChatQuery("");
  chatSearchRef.current?.blur();
}

export function openResult(result: FoundChat): void {
  endSearch();
  if (result.conversation) openFromList(result.conversation.id);
  else if (result.kind === "person") void openChatWith(result.user.id);
}

/** The arrows and Enter. Escape comes through the layers. */
export function onChatSearchKey(event: KeyboardEvent): void {
  const step = Number(event.key === "ArrowDown") - Number(event.key === "ArrowUp");
  // While a word is being composed, these keys are the input method's.
  if ((!step && event.key !== "Enter") || event.nativeEvent.isComposing) return;

  const { chatQuery, lit } = useChatSearch.getState();
  const chats = useConversations.getState().byId.values();
  const results = findChats(chatQuery, chats, useFriends.getState().friendsById.values());
  const next = (placeOf(lit, results.map(keyOf)) + step + results.length) % results.length;
  const result = results[next];
  if (!result) return;

  event.preventDefault();
  if (step) useChatSearch.setState({ lit: litAt(next) });
  else openResult(result);
}
