import { usePinDrag } from "../order/pins";
import { ROW_HEIGHT } from "../order/viewport";
import { DmRow } from "../rows/DmRow";
import { useList } from "../rows/listContext";
import styles from "./places.module.css";
import type { PrefsProps } from "./prefs";
import { Section } from "./Section";
import { UnreadNews } from "./UnreadNews";

interface Props extends PrefsProps {
  ids: readonly string[];
  openChatId: string | null;
}

export function PinnedSection({ ids, openChatId, ...prefs }: Props) {
  const pinDrag = usePinDrag(ids, useList().actions.onReorderPins);
  if (ids.length === 0) return null;
  return (
    <Section section="pinned" news={<UnreadNews ids={ids} withMuted />} {...prefs}>
      <ul aria-label="Pinned chats">
        {ids.map((id) => (
          <li
            key={id}
            data-chat={id}
            className={styles.pin}
            style={{ height: ROW_HEIGHT }}
            {...pinDrag(id)}
          >
            <DmRow id={id} active={id === openChatId} />
          </li>
        ))}
      </ul>
    </Section>
  );
}
