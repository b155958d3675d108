/*
 * Lists the chats in the dock's order, narrowed by a search and one of four filters. The whole
 * list is sorted once per change of the store; filter and search then work on that result at each
 * render, and a slice of what they leave is drawn as rows. The first match is also what Enter
 * opens, and its absence decides that a notice is shown instead of the list. Rows and Enter both
 * leave through expandChat.
 */
import { memo, useMemo, useRef, useState } from "react";
import type { Conversation } from "../../../../bridge/records/Conversation";
import type { User } from "../../../../bridge/records/User";
import { Badge } from "../../../foundation/controls/Badge";
import { Button } from "../../../foundation/controls/Button";
import { CloseButton } from "../../../foundation/controls/CloseButton";
import { IconButton } from "../../../foundation/controls/IconButton";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { LinkOutIcon, PlusIcon } from "../../../foundation/icons/editing";
import { BellOffIcon } from "../../../foundation/icons/people";
import { EmptyScene } from "../../../foundation/scenes/EmptyScene";
import { countText } from "../../../foundation/text/countText";
import { useAfterChange } from "../../../foundation/useAfterChange";
import { useSlices } from "../../../people/basics/PeopleList";
import { usePresenceOf } from "../../../people/basics/presence";
import { useConversations } from "../../basics/conversations";
import { closeAllChats, expandChat } from "../../basics/dock";
import { ListPinIcon } from "../../basics/ListPinIcon";
import { isMuted } from "../../basics/mute";
import { chatTitle } from "../../basics/titles";
import { AWAY, DockFace } from "../DockFace";
import { dockOrder } from "../faces";
import styles from "./AllChats.module.css";
import { Search } from "./Search";
import { isChat, listTime, previewOf } from "./texts";

/**
 * Shared by the filter and the number on its button, so the two cannot disagree.
 */
const isUnread = ({ unreadCount }: Conversation) => unreadCount > 0;

/**
 * The first entry is the one the view starts with and goes back to from the empty scene.
 */
const FILTERS = [
  { id: "all", label: "All", keeps: () => true },
  { id: "unread", label: "Unread", keeps: isUnread },
  { id: "dms", label: "DMs", keeps: ({ kind }: Conversation) => kind === "dm" },
  { id: "groups", label: "Groups", keeps: ({ kind }: Conversation) => kind === "group" },
] as const;

/**
 * Made from the table itself, so a new entry there needs no second change here.
 */
type Filter = (typeof FILTERS)[number];

interface Props {
  me: User;
  /** Its search and filter stay for whoever comes back. */
  hidden: boolean;
  onHome: () => void;
  onNew: () => void;
}

export function ChatsView({ me, hidden, onHome, onNew }: Props) {
  const ids = useConversations((list) => list.ids);
  // Two selectors, because one that built a new object out of both would give a different result
  // at every change of the store and render the view each time.
  const byId = useConversations((list) => list.byId);
  // Typing and changing the filter render the view too, but need no new sort.
  const chats = useMemo(() => dockOrder({ ids, byId }), [ids, byId]);
  // Date.now is passed, not called, so React calls it once, on mounting. All rows reckon
  // "Yesterday" from the same moment, and a number that stays the same lets them skip renders.
  const [openedAt] = useState(Date.now);
  const [search, setSearch] = useState("");
  // Holds the entry itself, not its id: the pressed button is found by identity.
  const [filter, setFilter] = useState<Filter>(FILTERS[0]);
  // A search of nothing but spaces becomes empty, and so counts as no search when the empty scene
  // is chosen below.
  const query = search.trim().toLowerCase();
  // A chat has to pass both: with "Groups" pressed, a DM is left out even if its partner's name
  // matches.
  const found = chats.filter((chat) => filter.keeps(chat) && isChat(chat, query));
  const [first] = found;
  // Enter and the empty states go by everything found, not by the slice that is drawn.
  const shown = useSlices(found);
  // Counts chats, not messages, and in the whole list, whatever is filtered: two chats with 3 and
  // 2 unread messages give 2.
  const unread = chats.filter(isUnread).length;

  const wayToNew = useRef<HTMLButtonElement>(null);
  // Whoever comes back from the new message view finds the focus on the button that led there. The
  // first call is passed over, since the dialog is only opening then and the search is marked for
  // the focus.
  useAfterChange(hidden, (isFirst) => {
    if (!isFirst && !hidden) wayToNew.current?.focus();
  });

  return (
    <div className={styles.view} hidden={hidden}>
      <header className={styles.head}>
        <h2>All chats</h2>
        <IconButton ref={wayToNew} label="New message" onClick={onNew}>
          <PlusIcon />
        </IconButton>
        <CloseButton onClick={closeAllChats} />
      </header>
      <Search
        data-autofocus
        aria-label="Find a chat"
        value={search}
        onChange={setSearch}
        onEnter={() => first && expandChat(first.id)}
      />
      <fieldset aria-label="Show" className={styles.filters}>
        {FILTERS.map((each) => (
          <button
            key={each.id}
            type="button"
            aria-pressed={each === filter}
            onClick={() => setFilter(each)}
          >
            {each.label}
            {each.id === "unread" && unread > 0 && <span className={styles.count}>{unread}</span>}
          </button>
        ))}
      </fieldset>
      <div className={styles.list}>
        {first ? (
          <ul>
            {shown.map((chat) => (
              <Row key={chat.id} chat={chat} me={me} openedAt={openedAt} />
            ))}
          </ul>
        ) : filter.id === "unread" && !query && chats.length > 0 ? (
          <EmptyScene
            kind="caughtUp"
            layout="small"
            night
            title="You’re all caught up"
            text="Every message is read. Your fireflies are safe in the jar for now."
            actions={
              <Button look="quiet" onClick={() => setFilter(FILTERS[0])}>
                Back to all chats
              </Button>
            }
          />
        ) : (
          <p className={styles.notice}>{chats.length === 0 ? "No chats yet" : "Nothing matches"}</p>
        )}
      </div>
      <footer className={styles.foot}>
        <span>{chats.length === 1 ? "1 chat" : `${chats.length} chats`}</span>
        <Button small look="quiet" onClick={onHome}>
          <LinkOutIcon size={16} />
          Open Nimbro
        </Button>
      </footer>
    </div>
  );
}

interface RowProps {
  chat: Conversation;
  me: User;
  openedAt: number;
}

/**
 * While someone types, a row whose chat, user and opening time are the same objects as before is
 * not rendered again. Changes of presence still reach it, through its own hook.
 */
const Row = memo(function Row({ chat, me, openedAt }: RowProps) {
  // The hook runs for groups too, with no id. What it gives them is dropped below, where a chat
  // without a partner passes no presence to its face.
  const presence = usePresenceOf(chat.partner?.id) ?? AWAY;
  const title = chatTitle(chat);
  const { unreadCount } = chat;
  const isQuiet = isMuted(chat);
  // Parts that do not apply are false and fall out before joining: "Noor", 2 unread and muted
  // reads "Noor, 2 unread, muted", and without the other two just "Noor".
  const label = [title, unreadCount > 0 && `${unreadCount} unread`, isQuiet && "muted"];
  return (
    <li>
      <button
        type="button"
        className={styles.row}
        data-unread={unreadCount > 0}
        data-muted={isQuiet}
        onClick={() => expandChat(chat.id)}
      >
        <span role="img" aria-label={label.filter(Boolean).join(", ")} className={styles.contents}>
          <DockFace chat={chat} me={me} size={40} presence={chat.partner ? presence : undefined} />
          <span className={styles.words}>
            <span className={styles.title}>
              <span className={styles.name}>
                <EmojiText text={title} />
              </span>
              {chat.pinnedAt && (
                <i role="img" aria-label="Pinned" title="Pinned">
                  <ListPinIcon size={13} />
                </i>
              )}
              {isQuiet && (
                <i role="img" aria-label="Muted" title="Muted">
                  <BellOffIcon size={13} />
                </i>
              )}
            </span>
            <span className={styles.line}>
              <EmojiText text={previewOf(chat, me)} />
            </span>
          </span>
          <span className={styles.side}>
            <span className={styles.rest}>{listTime(chat.activityAt, openedAt)}</span>
            <span className={styles.way}>Open chat</span>
            <Badge quiet={isQuiet} count={unreadCount}>
              {countText(unreadCount)}
            </Badge>
          </span>
        </span>
      </button>
    </li>
  );
});
