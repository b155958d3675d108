import { type CSSProperties, useMemo, useRef } from "react";
import { useRowKeys } from "../../foundation/rowKeys";
import styles from "./ChatList.module.css";
import type { ChatListProps } from "./ChatListProps";
import { useListGlide } from "./order/glide";
import { ROW_HEIGHT } from "./order/rowHeight";
import { ListContext } from "./rows/listContext";
import { RowMenu, useRowMenu } from "./rows/RowMenu";
import { useTypingByChat } from "./rows/typing";
import { SearchResults } from "./SearchResults";
import { ChatsSection } from "./sections/ChatsSection";
import { ConstellationsSection } from "./sections/ConstellationsSection";
import { useOtherIds, usePinnedIds } from "./sections/contents";
import { conversationIds, useNebulas } from "./sections/nebulas";
import { PinnedSection } from "./sections/PinnedSection";
import { isShowingRows, type SectionKey, useSectionPrefs } from "./sections/prefs";
import { ShowHidden } from "./sections/Section";

const NO_IDS: readonly string[] = [];
const SIZES = { "--row-height": `${ROW_HEIGHT}px` } as CSSProperties;

/**
 * The lower part of the sidebar: my chats and nebulas in their sections, or what a search finds. Whoever
 * holds it scrolls.
 */
export function ChatList(props: ChatListProps) {
  const { me, openChatId, actions, ...search } = props;
  const searching = search.query.trim() !== "";
  const [prefs, onPrefs] = useSectionPrefs();
  const pinnedIds = usePinnedIds();
  const otherIds = useOtherIds(openChatId);
  const { pinned, groups } = useNebulas(prefs.cxShow, openChatId);
  const typing = useTypingByChat(me.id);

  const listRef = useRef<HTMLUListElement>(null);
  const shown = (section: SectionKey, ids: readonly string[]) =>
    !searching && isShowingRows(prefs, section) ? ids : NO_IDS;
  const shownOthers = shown("chats", otherIds);
  useListGlide(listRef, shownOthers, openChatId);
  const rowIds = [
    ...shown("pinned", [...pinnedIds, ...conversationIds(pinned)]),
    ...shown("cx", conversationIds(groups.flat())),
    ...shownOthers,
  ];
  const { tabStopId, tabStop, keys } = useRowKeys({
    mark: "data-chat",
    ids: rowIds,
    openId: openChatId,
  });

  const { menu, openMenu, closeMenu } = useRowMenu();
  const shared = useMemo(
    () => ({ me, actions, typing, tabStop, openMenu }),
    [me, actions, typing, tabStop, openMenu],
  );

  const section = { prefs, onPrefs, openChatId };
  return (
    <ListContext value={shared}>
      <div className={styles.list} style={SIZES} {...keys}>
        {searching ? (
          <SearchResults {...search} />
        ) : (
          <>
            <PinnedSection ids={pinnedIds} nebulas={pinned} {...section} />
            {actions.onOpenNebula && <ConstellationsSection groups={groups} {...section} />}
            <ChatsSection
              ids={otherIds}
              tabStopId={tabStopId}
              hasPins={pinnedIds.length > 0}
              listRef={listRef}
              {...section}
            />
            <ShowHidden prefs={prefs} onPrefs={onPrefs} />
            {menu && <RowMenu {...menu} pinnedIds={pinnedIds} onClose={closeMenu} />}
          </>
        )}
      </div>
    </ListContext>
  );
}
