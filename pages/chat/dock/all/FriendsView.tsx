/*
 * Lists friends to start a chat with, those who are not offline first. Friends and presence come
 * from two stores and are joined at each render, where search, order and slice are worked out
 * again. Picking a row, or pressing Enter for the first match, asks onStartDm for a chat id and
 * then opens that chat. While the answer is awaited the rows are disabled, and the one picked says
 * that it is opening.
 */
import { useState } from "react";
import type { Friend } from "../../../../bridge/records/Friend";
import type { Presence } from "../../../../bridge/records/Presence";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { onMobile, STATUS_LABEL } from "../../../foundation/avatars/presence";
import { CloseButton } from "../../../foundation/controls/CloseButton";
import { IconButton } from "../../../foundation/controls/IconButton";
import { ChevronIcon } from "../../../foundation/icons/editing";
import { OnEscape } from "../../../foundation/layers/OnEscape";
import { matches } from "../../../people/basics/friendFilters";
import { NO_FRIENDS, useFriends } from "../../../people/basics/friends";
import { useSlices } from "../../../people/basics/PeopleList";
import { PersonWords } from "../../../people/basics/PersonWords";
import { type PresenceMap, usePresence } from "../../../people/basics/presence";
import { type ConversationList, useConversations } from "../../basics/conversations";
import { closeAllChats, expandChat } from "../../basics/dock";
import { isClosed } from "../../basics/mute";
import { AWAY } from "../DockFace";
import styles from "./AllChats.module.css";
import { Search } from "./Search";

interface Props {
  onStartDm: (userId: string) => Promise<string | null>;
  onBack: () => void;
}

/**
 * A friend without an entry counts as AWAY. Each status other than offline ranks as being there.
 */
const isAway = (presence: PresenceMap, { id }: Friend) =>
  (presence.get(id) ?? AWAY).status === "offline";

/**
 * A closed chat does not count, so its friend's row offers "Message" and not "Open chat".
 */
const hasChat = ({ byId }: ConversationList, { id }: Friend) =>
  [...byId.values()].some((chat) => chat.partner?.id === id && !isClosed(chat));

/** My friends, those who are there first: one of them to write to. */
export function FriendsView({ onStartDm, onBack }: Props) {
  // NO_FRIENDS is one shared value. A new empty array in its place would look like a change each
  // time the selector ran.
  const friends = useFriends(({ lists }) => lists?.friends ?? NO_FRIENDS);
  const presence = usePresence((all) => all.presence);
  const [search, setSearch] = useState("");
  // Starts as true because the field takes the focus on mounting. Escape is listened for here just
  // while the search has the focus.
  const [isSearching, setIsSearching] = useState(true);
  // Is not cleared afterwards, so it means something only together with busy.
  const [opening, setOpening] = useState<string | null>(null);
  const [busy, run] = useBusy();
  // Filtering makes a new array, so the sort, which works in place, leaves the store's own list
  // alone. Someone there gives 0 and someone offline 1: 0 - 1 is negative and puts the first
  // ahead. Equals give 0, and the name decides.
  const found = friends
    .filter((friend) => matches(friend, search))
    .sort(
      (a, b) =>
        Number(isAway(presence, a)) - Number(isAway(presence, b)) ||
        a.displayName.localeCompare(b.displayName),
    );
  const [first] = found;
  const shown = useSlices(found);

  // Both ways in, a press on a row and Enter in the search, run through here and share the same
  // busy state.
  const pick = ({ id }: Friend) =>
    run(async (isWanted) => {
      // Set before the wait, so the right row is marked while the request is under way.
      setOpening(id);
      const chatId = await onStartDm(id);
      // The answer may come late. No chat opens if it is no longer wanted by then, or if there is
      // no id.
      if (isWanted() && chatId) expandChat(chatId);
    });

  return (
    <div className={styles.view}>
      {isSearching && <OnEscape onEscape={onBack} />}
      <header className={styles.headWithBack}>
        <IconButton label="Back to all chats" title="Back" onClick={onBack}>
          <ChevronIcon direction="left" size={18} />
        </IconButton>
        <h2>New message</h2>
        <CloseButton onClick={closeAllChats} />
      </header>
      <Search
        autoFocus
        aria-label="Find a friend"
        value={search}
        onChange={setSearch}
        onFocus={() => setIsSearching(true)}
        onBlur={() => setIsSearching(false)}
        onEnter={() => first && pick(first)}
      />
      <h3 className={styles.kind}>Your friends</h3>
      <div className={styles.list}>
        {first ? (
          <ul>
            {shown.map((friend) => (
              <FriendRow
                key={friend.id}
                friend={friend}
                presence={presence.get(friend.id) ?? AWAY}
                disabled={busy}
                isOpening={busy && opening === friend.id}
                onPick={() => pick(friend)}
              />
            ))}
          </ul>
        ) : (
          <p className={styles.notice}>
            {friends.length === 0 ? "Add friends in Nimbro to message them here" : "Nobody matches"}
          </p>
        )}
      </div>
    </div>
  );
}

interface RowProps {
  friend: Friend;
  /**
   * The two fields that the avatar and the status line need, which the AWAY fallback can stand in
   * for.
   */
  presence: Pick<Presence, "status" | "mobile">;
  disabled: boolean;
  isOpening: boolean;
  onPick: () => void;
}

function FriendRow({ friend, presence, disabled, isOpening, onPick }: RowProps) {
  const { id, displayName, username, avatarVersion } = friend;
  // The search through the chats gives a boolean, so a row renders again when the answer flips,
  // not at each new message in the store.
  const isKnown = useConversations((list) => hasChat(list, friend));
  return (
    <li>
      <button type="button" className={styles.row} disabled={disabled} onClick={onPick}>
        <span role="img" aria-label={`Message ${displayName}`} className={styles.contents}>
          <Avatar
            id={id}
            name={displayName}
            avatarVersion={avatarVersion}
            status={presence.status}
            mobile={onMobile(presence)}
            size={40}
          />
          <PersonWords person={friend} line={`@${username} · ${STATUS_LABEL[presence.status]}`} />
          <span className={styles.side}>
            <span className={styles.rest}>{isOpening && "Opening…"}</span>
            <span className={styles.way}>{isKnown ? "Open chat" : "Message"}</span>
          </span>
        </span>
      </button>
    </li>
  );
}
