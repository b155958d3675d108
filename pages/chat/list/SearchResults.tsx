/*
 * Draws what a chat search found, as a listbox of people and groups, or an empty scene when there
 * is nothing. The query and the highlighted index come from outside, and each result turns its
 * record into two lines of text and a face. Clicks go to the actions from the list context. Below
 * either outcome, a longer query can also be handed on to a search through messages.
 */
import type { MouseEvent } from "react";
import { Button } from "../../foundation/controls/Button";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { SearchIcon } from "../../foundation/icons/editing";
import { reveal } from "../../foundation/reveal";
import { EmptyScene } from "../../foundation/scenes/EmptyScene";
import { ListSkeleton } from "../../foundation/scenes/Skeletons";
import { useFriends } from "../../people/basics/friends";
import { usernameIn } from "../../people/basics/names";
import { usePresenceOf } from "../../people/basics/presence";
import { useConversations } from "../basics/conversations";
import { ListPinIcon } from "../basics/ListPinIcon";
import type { FoundChat } from "../basics/search";
import { chatTitle, memberCountLabel } from "../basics/titles";
import { type ChatSearch, RESULTS_ID, resultId } from "./ChatListProps";
import { GroupFace, PersonFace } from "./rows/Faces";
import { useList } from "./rows/listContext";
import row from "./rows/Row.module.css";
import styles from "./SearchResults.module.css";

/**
 * Counted after trimming: a single letter between two spaces has length 1 and brings no message
 * search.
 */
const MESSAGE_QUERY_MIN = 2;

/**
 * Preventing the default of mousedown stops the browser from moving the focus to the pressed
 * button. The click still follows, so the result opens while the search box keeps the focus.
 */
const leaveFocusInBox = (event: MouseEvent) => event.preventDefault();

function wordsOf(result: FoundChat): [title: string, line: string] {
  if (result.kind === "group") {
    const group = result.conversation;
    return [chatTitle(group), `Group · ${memberCountLabel(group.memberCount)}`];
  }
  const { displayName, username } = result.user;
  return [displayName, `@${username}${result.conversation ? "" : " · Start a chat"}`];
}

/**
 * The ref turns from undefined into reveal when the row becomes selected, so React calls it at
 * that moment and not for the other rows. With tabIndex -1 the row stays out of the Tab order, as
 * selection is told by aria-selected and not by focus.
 */
function Result({ result, id, selected }: { result: FoundChat; id: string; selected: boolean }) {
  const { actions } = useList();
  // Hooks must run in the same order for both kinds of result, so a group asks for the presence of
  // undefined instead of skipping the call.
  const presence = usePresenceOf(result.kind === "person" ? result.user.id : undefined);
  const [title, line] = wordsOf(result);
  return (
    <button
      ref={selected ? reveal : undefined}
      id={id}
      type="button"
      role="option"
      aria-selected={selected}
      tabIndex={-1}
      className={row.row}
      data-bold
      onMouseDown={leaveFocusInBox}
      onClick={() => actions.onOpenResult(result)}
    >
      {result.kind === "person" ? (
        <PersonFace user={result.user} presence={presence} />
      ) : (
        <GroupFace group={result.conversation} />
      )}
      <span className={row.words}>
        <span className={row.title}>
          <EmojiText text={title} />
        </span>
        <span className={row.line}>{line}</span>
      </span>
      {result.conversation?.pinnedAt && (
        <span role="img" aria-label="Pinned" title="Pinned" className={row.badges}>
          <ListPinIcon size={15} />
        </span>
      )}
    </button>
  );
}

/**
 * An empty result means little before both sources have loaded, so a skeleton stands in until
 * then. Only afterwards does it say that no one was found.
 */
function NoOne({ typed }: { typed: string }) {
  const { onFindUsername } = useList().actions;
  // Without a username in the typed text, the button that looks one up is left out, as it is when
  // the list offers no such action.
  const name = usernameIn(typed);
  const chatsLoaded = useConversations((state) => state.chatsLoaded);
  // Null lists mean not loaded yet; lists that are loaded but empty count as loaded.
  const friendsLoaded = useFriends(({ lists }) => lists !== null);
  if (!chatsLoaded || !friendsLoaded) return <ListSkeleton label="Loading friends and chats" />;
  return (
    <EmptyScene
      kind="search"
      layout="small"
      title={`No one called “${typed}” here`}
      text="Check the spelling, or look them up by their username to send a friend request."
      actions={
        onFindUsername &&
        name && (
          <Button small onClick={() => onFindUsername(name)}>
            <span className={styles.cut}>Find @{name}</span>
          </Button>
        )
      }
    />
  );
}

/** The lower half of a combo box: the keys stay with the search box above the list. */
export function SearchResults({ query, results, highlighted }: ChatSearch) {
  const { onSearchMessages } = useList().actions;
  // The trimmed text is used for the length check, the wording and the message search, so outer
  // spaces change none of them.
  const typed = query.trim();
  return (
    <div>
      <h2 className={styles.head}>Results</h2>
      {results.length === 0 ? (
        <div id={RESULTS_ID} className={styles.noOne}>
          <NoOne typed={typed} />
        </div>
      ) : (
        <div id={RESULTS_ID} role="listbox" aria-label="Friends and chats" className={styles.found}>
          {results.map((result, index) => (
            <Result
              key={result.kind === "person" ? result.user.id : result.conversation.id}
              id={resultId(index)}
              result={result}
              selected={index === highlighted}
            />
          ))}
        </div>
      )}
      {onSearchMessages && typed.length >= MESSAGE_QUERY_MIN && (
        <button
          type="button"
          className={styles.messages}
          onMouseDown={leaveFocusInBox}
          onClick={() => onSearchMessages(typed)}
        >
          <SearchIcon size={16} />
          <span className={styles.cut}>Search messages for “{typed}”</span>
        </button>
      )}
    </div>
  );
}
