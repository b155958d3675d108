import type { NebulaPin } from "../../../../bridge/records/constellations/Nebula";
import { ConstellationIcon } from "../../../constellations/basics/ConstellationIcon";
import { useIsInSome, useKnownLists } from "../../../constellations/basics/lists/lists";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { giveRoom } from "../../../foundation/giveRoom";
import { MenuSeparator } from "../../../foundation/menus/Menu";
import { MenuItem } from "../../../foundation/menus/MenuItem";
import { listSlots } from "../../basics/listSlots";
import { NebulaRow } from "../rows/NebulaRow";
import styles from "./ConstellationsSection.module.css";
import type { PrefsProps } from "./prefs";
import { Section } from "./Section";
import sectionStyles from "./Section.module.css";
import { NewsBadge } from "./UnreadNews";

const CHOICES = [
  ["mentions", "Show: Pinned + mentions"],
  ["news", "Show: Everything with news"],
] as const;

interface Props extends PrefsProps {
  /** Each holds the nebulas of one constellation. */
  groups: readonly (readonly NebulaPin[])[];
  openChatId: string | null;
}

/** What is new in my constellations, if I am in any. */
export function ConstellationsSection({ groups, openChatId, ...section }: Props) {
  const { prefs, onPrefs } = section;
  const known = useKnownLists(({ news }) => news);
  const isInSome = useIsInSome();
  const { Constellations: Bubbles } = listSlots;
  if (!isInSome) return null;

  const count = groups
    .flat()
    .reduce((sum, { nebula }) => sum + (nebula.mentionCount || nebula.unreadCount), 0);

  return (
    <Section
      section="cx"
      news={<NewsBadge count={known ? count : undefined} />}
      choices={({ onClose }) => (
        <>
          {CHOICES.map(([cxShow, label]) => (
            <MenuItem
              key={cxShow}
              checked={prefs.cxShow === cxShow}
              hint={prefs.cxShow === cxShow && "✓"}
              onClose={onClose}
              onClick={() => onPrefs({ ...prefs, cxShow })}
            >
              {label}
            </MenuItem>
          ))}
          <MenuSeparator />
        </>
      )}
      {...section}
    >
      {Bubbles && (
        <div className={styles.bubbles}>
          <Bubbles />
        </div>
      )}
      {/* News comes by itself, and the chats below may be about to be pressed. */}
      <div className={styles.room}>
        <div ref={giveRoom}>
          {groups.length > 0 ? (
            <ul aria-label="Constellation chats">
              {groups.map((rows) => (
                <NebulaGroup key={rows[0]?.constellation.id} rows={rows} openChatId={openChatId} />
              ))}
            </ul>
          ) : (
            <p className={sectionStyles.note} style={{ visibility: known ? undefined : "hidden" }}>
              {prefs.cxShow === "news"
                ? "Nothing new in your constellations."
                : "No new mentions in your constellations."}
            </p>
          )}
        </div>
      </div>
    </Section>
  );
}

interface GroupProps {
  rows: readonly NebulaPin[];
  openChatId: string | null;
}

function NebulaGroup({ rows, openChatId }: GroupProps) {
  const [first] = rows;
  if (!first) return null;
  return (
    <li>
      <p className={styles.head}>
        <ConstellationIcon {...first.constellation} size={20} />
        <span>
          <EmojiText text={first.constellation.name} />
        </span>
      </p>
      <ul>
        {rows.map((row) => {
          const id = row.nebula.conversationId;
          return (
            <li key={id} data-chat={id}>
              <NebulaRow row={row} active={id === openChatId} />
            </li>
          );
        })}
      </ul>
    </li>
  );
}
