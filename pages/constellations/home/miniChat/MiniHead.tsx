import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { ListPinIcon } from "../../../chat/basics/ListPinIcon";
import { IconButton } from "../../../foundation/controls/IconButton";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { CloseIcon } from "../../../foundation/icons/editing";
import { MinimizeIcon } from "../../../foundation/icons/layouts";
import { ConstellationIcon } from "../../basics/ConstellationIcon";
import { type Detail, onlineCountOf } from "../../basics/details";
import { GalaxyIcon, SpeakerIcon, StarIcon } from "../../basics/icons";
import { isPinned, togglePin, usePins } from "../../basics/lists";
import styles from "./NebulaMini.module.css";

interface Props {
  title: string;
  detail: Detail | undefined;
  nebula: Nebula | undefined;
  onOpenFull: () => void;
  onMinimize: () => void;
  onClose: () => void;
}

/** Which nebula it is, and the ways that lead from its small chat. */
export function MiniHead({ title, detail, nebula, onOpenFull, onMinimize, onClose }: Props) {
  const Kind = nebula?.kind === "voice" ? SpeakerIcon : StarIcon;
  return (
    <header className={styles.head}>
      <span className={styles.mark}>
        <Kind size={18} />
        {detail && (
          <ConstellationIcon
            id={detail.id}
            name={detail.name}
            color={detail.color}
            iconVersion={detail.iconVersion}
            size={18}
          />
        )}
      </span>
      <hgroup className={styles.names}>
        <h2>
          <EmojiText text={title} />
        </h2>
        <p>
          {detail ? (
            <EmojiText text={`${detail.name} · ${onlineCountOf(detail)} online`} />
          ) : (
            "Loading…"
          )}
        </p>
      </hgroup>
      {detail && nebula && <PinButton constellationId={detail.id} nebula={nebula} />}
      <IconButton label="Open in Constellations" onClick={onOpenFull}>
        <GalaxyIcon size={18} />
      </IconButton>
      <IconButton label="Minimize" onClick={onMinimize}>
        <MinimizeIcon size={18} />
      </IconButton>
      <IconButton label="Close" onClick={onClose}>
        <CloseIcon />
      </IconButton>
    </header>
  );
}

function PinButton({ constellationId, nebula }: { constellationId: string; nebula: Nebula }) {
  const pinned = usePins((pins) => isPinned(pins, nebula.id));
  return (
    <IconButton
      label={pinned ? "Unpin from dock" : "Pin to dock"}
      title={pinned ? "Pinned to your dock (click to unpin)" : "Pin to your dock"}
      aria-pressed={pinned}
      onClick={() => togglePin(constellationId, nebula)}
    >
      <ListPinIcon size={18} />
    </IconButton>
  );
}
