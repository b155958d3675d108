import { useCalls } from "../../../calls/basics/store";
import { CallWords } from "../../../calls/beside/CallWords";
import { keepFocus } from "../../../chat/basics/keepFocus";
import { IconButton } from "../../../foundation/controls/IconButton";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { MicIcon, MicOffIcon } from "../../../foundation/icons/calls";
import { goesWith } from "../../../foundation/rows/passFocus";
import { useDetail } from "../../basics/details";
import { leaveStage, type OnStage, setStageMic, useMyStage } from "../../basics/stage/onStage";
import type { CxPlace } from "../../basics/ways/phase";
import { LeaveIcon } from "./icons";
import styles from "./StageBar.module.css";

interface Props {
  onOpen: (place: CxPlace) => void;
}

/** Keeps the stage that I am on in reach wherever I look, up there and at home. */
export function StageBar({ onOpen }: Props) {
  const mine = useMyStage();
  return mine && <Bar mine={mine} onOpen={onOpen} />;
}

function Bar({ mine, onOpen }: Props & { mine: Omit<OnStage, "speaking" | "muted"> }) {
  const { constellationId, nebulaId, role, status, problem, micOn } = mine;
  const constellation = useDetail(constellationId, ({ name }) => name);
  const nebula = useDetail(
    constellationId,
    ({ nebulas }) => nebulas.find(({ id }) => id === nebulaId)?.name,
  );
  const isInCall = useCalls(({ current }) => current !== null);
  const isComing = status === "connecting";
  const how = isComing ? "Connecting…" : role === "speaker" ? "On stage" : "Listening";
  return (
    <section
      className={styles.bar}
      data-dropped={problem !== null || undefined}
      aria-label="Your stage"
      onMouseDown={keepFocus}
    >
      <button
        type="button"
        className={styles.stage}
        title="Go to the stage"
        data-way
        onClick={() => onOpen({ constellationId, nebulaId })}
      >
        <CallWords title={nebula ?? ""}>
          {problem ?? <EmojiText text={`${how} · ${constellation}`} />}
        </CallWords>
      </button>
      {role === "speaker" && !problem && (
        <IconButton
          label={`${micOn ? "Mute" : "Unmute"} yourself on stage`}
          disabled={isInCall || isComing}
          onClick={() => setStageMic(!micOn)}
        >
          {micOn ? <MicIcon size={18} /> : <MicOffIcon size={18} />}
        </IconButton>
      )}
      <IconButton label="Leave the stage" {...goesWith(leaveStage)}>
        <LeaveIcon size={18} />
      </IconButton>
    </section>
  );
}
