import type { NebulaPin } from "../../../../bridge/records/constellations/Nebula";
import { sameItems } from "../../../foundation/answers/reuse";
import { useRowDrag } from "../order/moving";
import moving from "../order/moving.module.css";
import { ROW_HEIGHT } from "../order/rowHeight";
import { DmRow } from "../rows/DmRow";
import { useList } from "../rows/listContext";
import { NebulaRow } from "../rows/NebulaRow";
import type { PrefsProps } from "./prefs";
import { Section } from "./Section";
import { UnreadNews } from "./UnreadNews";

interface Props extends PrefsProps {
  ids: readonly string[];
  nebulas: readonly NebulaPin[];
  openChatId: string | null;
}

export function PinnedSection({ ids, nebulas, openChatId, ...prefs }: Props) {
  const { onReorderPins } = useList().actions;
  const rowDrag = useRowDrag(ids, (order) => {
    if (!sameItems(order, ids)) onReorderPins(order);
  });
  if (ids.length + nebulas.length === 0) return null;
  const unread = nebulas.reduce((sum, { nebula }) => sum + nebula.unreadCount, 0);
  return (
    <Section section="pinned" news={<UnreadNews ids={ids} withMuted more={unread} />} {...prefs}>
      <ul aria-label="Pinned chats">
        {ids.map((id) => (
          <li
            key={id}
            data-chat={id}
            className={moving.movable}
            style={{ height: ROW_HEIGHT }}
            {...rowDrag(id)}
          >
            <DmRow id={id} active={id === openChatId} />
          </li>
        ))}
        {nebulas.map((row) => {
          const id = row.nebula.conversationId;
          return (
            <li key={id} data-chat={id} style={{ height: ROW_HEIGHT }}>
              <NebulaRow row={row} active={id === openChatId} withConstellation />
            </li>
          );
        })}
      </ul>
    </Section>
  );
}
