/*
 * Draws the context menu opened from a nebula's row, with entries to mark it read, pin it, mute it
 * and choose its notification level. The nebula and its constellation are read through context
 * hooks, while each entry starts its change without waiting for it and is handed the same onClose.
 * The entry for the constellation's settings is different: it flips local state, and the settings
 * then take the place of the whole menu.
 */
import { useState } from "react";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { ListPinIcon } from "../../../chat/basics/ListPinIcon";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { CheckIcon } from "../../../foundation/icons/forms";
import { BellIcon, SettingsIcon } from "../../../foundation/icons/people";
import type { Point } from "../../../foundation/layers/placement";
import { ContextMenu } from "../../../foundation/menus/ContextMenu";
import { MenuSeparator } from "../../../foundation/menus/Menu";
import { MenuItem } from "../../../foundation/menus/MenuItem";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { useConstellation, useHere, useNebula } from "../../basics/here";
import { ForumIcon, SpeakerIcon, StarIcon } from "../../basics/icons";
import { isPinned, togglePin, usePins } from "../../basics/lists/lists";
import { isQuiet, LEVEL_NAMES } from "../../basics/lists/notify";
import { constellationSlots } from "../../basics/slots";
import { markRead, mute } from "./changes";
import { Level, OwnLevels } from "./Levels";
import styles from "./menus.module.css";
import { MUTE_CHOICES, mutedUntilText } from "./mute";

/**
 * The one onClose serves the menu, its entries and the settings that may replace it, so the owner
 * has a single thing to take away.
 */
interface Props {
  nebulaId: string;
  /** Where it was asked for. */
  at: Point;
  onClose: () => void;
}

/** How much of a nebula reaches me, from its row. */
export function NebulaMenu({ nebulaId, at, onClose }: Props) {
  const { constellationId } = useHere();
  const { name, me } = useConstellation((detail) => detail);
  const nebula = useNebula(nebulaId);
  // This lasts only while the component is mounted. That is why the settings entry is given no
  // onClose: were the owner to remove the menu on that click, the settings would go with it.
  const [inSettings, setInSettings] = useState(false);
  const { NotifySettings } = constellationSlots;
  // Asked before the nebula is looked at, so open settings stay even when the nebula goes. Both
  // returns have to come after the hooks above, whose order must be the same in each render.
  if (inSettings && NotifySettings) return <NotifySettings {...{ constellationId, onClose }} />;
  if (!nebula) return null;

  const { unreadCount, mentionCount, kind } = nebula;
  // Either count is enough: with no unread messages but one mention, the entry is still offered.
  const hasUnread = unreadCount > 0 || mentionCount > 0;
  return (
    <ContextMenu {...at} label={`${nebula.name} notifications`} width={272} onClose={onClose}>
      <p className={styles.head}>
        <KindIcon kind={kind} />
        <strong>
          <EmojiText text={nebula.name} />
        </strong>
      </p>
      {hasUnread && (
        <MenuItem
          icon={<CheckIcon size={18} />}
          onClose={onClose}
          onClick={() => void markRead(constellationId, nebula)}
        >
          Mark as read
        </MenuItem>
      )}
      <PinItem nebula={nebula} onClose={onClose} />
      <MuteItems nebula={nebula} onClose={onClose} />
      <fieldset className={styles.choices}>
        <legend>Notify me about</legend>
        <OwnLevels nebula={nebula} tick="after" onClose={onClose} />
        <Level nebula={nebula} level={null} tick="after" onClose={onClose}>
          <EmojiText text={`Same as ${name}`} />{" "}
          <small>({LEVEL_NAMES[me.notify].toLowerCase()})</small>
        </Level>
      </fieldset>
      {NotifySettings && (
        <>
          <MenuSeparator />
          <MenuItem icon={<SettingsIcon size={18} />} onClick={() => setInSettings(true)}>
            <EmojiText text={`Notification settings for ${name}…`} />
          </MenuItem>
        </>
      )}
    </ContextMenu>
  );
}

/**
 * A kind that is neither "text" nor "forum" gets the speaker, as "voice" does.
 */
function KindIcon({ kind }: Pick<Nebula, "kind">) {
  if (kind === "text") return <StarIcon size={16} />;
  return kind === "forum" ? <ForumIcon size={16} /> : <SpeakerIcon size={16} />;
}

interface ItemProps {
  nebula: Nebula;
  onClose: () => void;
}

function PinItem({ nebula, onClose }: ItemProps) {
  const { constellationId } = useHere();
  // Whether it is pinned comes from the pins, not from the nebula's record. It picks only the
  // label, since both labels call the same toggle.
  const pinned = usePins((pins) => isPinned(pins, nebula.id));
  return (
    <MenuItem
      icon={<ListPinIcon size={18} />}
      onClose={onClose}
      onClick={() => void togglePin(constellationId, nebula)}
    >
      {pinned ? "Unpin from Nimbro dock" : "Pin to Nimbro dock"}
    </MenuItem>
  );
}

function MuteItems({ nebula, onClose }: ItemProps) {
  const { constellationId } = useHere();
  // The text is also the flag: null, for no end or one that no longer keeps it quiet, offers the
  // durations, and a text offers only "Unmute". An end in 2100 gives the legend "Muted until you
  // turn it back on".
  const until = useMinuteClock(({ now }) =>
    nebula.mutedUntil && isQuiet(nebula, now) ? mutedUntilText(nebula.mutedUntil, now) : null,
  );
  return (
    <fieldset className={styles.choices}>
      <legend>{until ? `Muted ${until}` : "Mute"}</legend>
      {until ? (
        <MenuItem
          icon={<BellIcon size={18} />}
          onClose={onClose}
          onClick={() => void mute(constellationId, nebula, null)}
        >
          Unmute
        </MenuItem>
      ) : (
        MUTE_CHOICES.map(({ duration, label }) => (
          <MenuItem
            key={duration}
            onClose={onClose}
            onClick={() => void mute(constellationId, nebula, duration)}
          >
            {label}
          </MenuItem>
        ))
      )}
    </fieldset>
  );
}
