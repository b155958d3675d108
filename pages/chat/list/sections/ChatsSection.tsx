import type { RefObject } from "react";
import { IconButton } from "../../../foundation/controls/IconButton";
import { useDrawnRows } from "../../../foundation/drawnRows";
import { PlusIcon } from "../../../foundation/icons/editing";
import { GroupIcon } from "../../../foundation/icons/people";
import { EmptyScene } from "../../../foundation/scenes/EmptyScene";
import { ListSkeleton } from "../../../foundation/scenes/Skeletons";
import { useConversations } from "../../basics/conversations";
import { ROW_HEIGHT } from "../order/rowHeight";
import { DmRow } from "../rows/DmRow";
import { useList } from "../rows/listContext";
import styles from "./places.module.css";
import type { PrefsProps } from "./prefs";
import { Section } from "./Section";
import sectionStyles from "./Section.module.css";
import { UnreadNews } from "./UnreadNews";

interface RowsProps {
  ids: readonly string[];
  openChatId: string | null;
  tabStopId: string;
  listRef: RefObject<HTMLUListElement | null>;
}

function Rows({ ids, openChatId, tabStopId, listRef }: RowsProps) {
  const drawn = useDrawnRows({
    list: listRef,
    count: ids.length,
    rowHeight: ROW_HEIGHT,
    held: ids.indexOf(tabStopId),
  });
  return (
    <ul
      ref={listRef}
      aria-label="Chats"
      className={styles.chats}
      style={{ height: ids.length * ROW_HEIGHT }}
    >
      {drawn.map((index) => {
        const id = ids[index] ?? "";
        return (
          <li
            key={id}
            data-chat={id}
            aria-posinset={index + 1}
            aria-setsize={ids.length}
            style={{ top: index * ROW_HEIGHT }}
          >
            <DmRow id={id} active={id === openChatId} />
          </li>
        );
      })}
    </ul>
  );
}

function Contents({ hasPins, ...rows }: RowsProps & { hasPins: boolean }) {
  const loaded = useConversations(({ chatsLoaded }) => chatsLoaded);
  const hasChats = useConversations(({ ids }) => ids.length > 0);
  // Before the list has come there may be a chat in it already: one that I have just begun.
  if (rows.ids.length > 0) return <Rows {...rows} />;
  if (!loaded) return <ListSkeleton rows={6} label="Loading chats" />;
  if (!hasChats) {
    return (
      <EmptyScene
        kind="hello"
        layout="small"
        title="No chats yet"
        text="Messages and group chats with friends will show up here."
      />
    );
  }
  return (
    <p className={sectionStyles.note}>
      {hasPins
        ? "All your other chats are pinned or closed."
        : "All your chats are closed. Search or a new message brings them back."}
    </p>
  );
}

export function ChatsSection(props: RowsProps & PrefsProps & { hasPins: boolean }) {
  const { prefs, onPrefs, ...contents } = props;
  const { onNewGroup, onNewMessage } = useList().actions;
  return (
    <Section
      section="chats"
      prefs={prefs}
      onPrefs={onPrefs}
      news={<UnreadNews ids={contents.ids} />}
      actions={
        <>
          {onNewGroup && (
            <IconButton label="Create group" onClick={() => onNewGroup()}>
              <GroupIcon size={17} />
            </IconButton>
          )}
          <IconButton label="New message" onClick={() => onNewMessage()}>
            <PlusIcon size={16} />
          </IconButton>
        </>
      }
    >
      <Contents {...contents} />
    </Section>
  );
}
