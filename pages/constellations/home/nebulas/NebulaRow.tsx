import { memo } from "react";
import type { StoreApi } from "zustand";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { ListPinIcon } from "../../../chat/basics/ListPinIcon";
import { Badge } from "../../../foundation/controls/Badge";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { RowBoundary } from "../../../foundation/RowBoundary";
import { tabStopRef } from "../../../foundation/rowKeys";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { startNebulaDrag } from "../../basics/drag";
import { SpeakerIcon, StarIcon } from "../../basics/icons";
import { isPinned, togglePin, usePins } from "../../basics/lists/lists";
import { markOf, newsOf } from "../../basics/lists/news";
import { isQuiet } from "../../basics/lists/notify";
import { hasChat, isChatty } from "../../basics/nebulas/nebulas";
import styles from "./NebulaRow.module.css";
import { VoicePeople } from "./VoicePeople";

interface Props {
  constellationId: string;
  nebula: Nebula;
  tabStop: StoreApi<string>;
  onPick: (nebula: Nebula) => void;
}

/** One nebula, with the people in its voice. */
export const NebulaRow = memo(function NebulaRow(props: Props) {
  const { constellationId, nebula, tabStop } = props;
  const { id, kind } = nebula;
  const pinned = usePins((pins) => isPinned(pins, id));
  const unreadable = (
    <p ref={tabStopRef(tabStop, id)} className={styles.unreadable}>
      This nebula can’t be shown.
    </p>
  );
  return (
    <li
      data-nebula={id}
      draggable={!pinned && isChatty(nebula)}
      onDragStart={(event) => startNebulaDrag(event, { constellationId, nebulaId: id })}
    >
      <RowBoundary where="nebula-list" record={nebula} fallback={unreadable}>
        <Row {...props} pinned={pinned} />
        {kind === "voice" && <VoicePeople constellationId={constellationId} nebulaId={id} />}
      </RowBoundary>
    </li>
  );
});

function Row({ constellationId, nebula, tabStop, onPick, pinned }: Props & { pinned: boolean }) {
  const { id, kind, name, notify } = nebula;
  const isMuted = useMinuteClock(({ now }) => isQuiet(nebula, now)) || notify === "none";
  const mark = markOf(nebula);
  const isVoice = kind === "voice";
  const Icon = isVoice ? SpeakerIcon : StarIcon;
  const spoken = [
    isVoice ? `Voice nebula ${name}` : `#${name}`,
    newsOf(nebula),
    isMuted && ", muted",
    (isVoice || !hasChat(nebula)) && " (opens Constellations)",
  ];
  const verb = pinned ? "Unpin" : "Pin";
  return (
    <div className={styles.frame}>
      <button
        ref={tabStopRef(tabStop, id)}
        type="button"
        className={styles.row}
        data-new={(mark && !isMuted) || undefined}
        data-muted={isMuted || undefined}
        onClick={() => onPick(nebula)}
      >
        {/* A label on the button itself would have to hold the words that show. */}
        <span role="img" className={styles.contents} aria-label={spoken.filter(Boolean).join("")}>
          <Icon size={isVoice ? 16 : 15} />
          <span className={styles.name}>
            <EmojiText text={name} />
          </span>
        </span>
        {pinned && (
          <span role="img" aria-label="Pinned to your dock" className={styles.pinned}>
            <ListPinIcon size={13} />
          </span>
        )}
        {mark && (
          <span
            aria-hidden="true"
            className={styles.news}
            data-mentioned={nebula.mentionCount > 0 || undefined}
          >
            <Badge count={1}>{mark}</Badge>
          </span>
        )}
      </button>
      <button
        ref={tabStopRef(tabStop, id)}
        type="button"
        className={styles.pin}
        aria-pressed={pinned}
        aria-label={`${verb} #${name} ${pinned ? "from" : "to"} your dock`}
        title={`${verb} ${pinned ? "from" : "to"} dock`}
        onClick={({ detail }) => detail < 2 && void togglePin(constellationId, nebula)}
      >
        <ListPinIcon size={13} />
        {pinned ? "Pinned" : "Pin to dock"}
      </button>
    </div>
  );
}
