import { sameItems } from "../../../foundation/answers/reuse";
import { useRowDrag } from "../order/moving";
import moving from "../order/moving.module.css";
import { ROW_HEIGHT } from "../order/rowHeight";
import { DmRow } from "../rows/DmRow";
import { useList } from "../rows/listContext";
import type { PrefsProps } from "./prefs";
import { Section } from "./Section";
import { UnreadNews } from "./UnreadNews";

interface Props extends PrefsProps {
  ids: readonly string[];
  openChatId: string | null;
}

export function PinnedSection({ ids, openChatId, ...prefs }: Props) {
  const { onReorderPins } = useList().actions;
  const rowDrag = useRowDrag(ids, (order) => {
    if (!sameItems(order, ids)) onReorderPins(order);
  });
  if (ids.length === 0) return null;
  return (
    <Section section="pinned" news={<UnreadNews ids={ids} withMuted />} {...prefs}>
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
      </ul>
    </Section>
  );
}
