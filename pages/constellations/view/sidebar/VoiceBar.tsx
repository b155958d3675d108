import { hangUp } from "../../../calls/basics/leaving";
import { useSign } from "../../../calls/basics/signs";
import { useCalls } from "../../../calls/basics/store";
import { CallWords } from "../../../calls/beside/CallWords";
import { IconButton } from "../../../foundation/controls/IconButton";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { HangUpIcon } from "../../../foundation/icons/calls";
import { goesWith } from "../../../foundation/rows/passFocus";
import { useConstellation, useHere, useNebula } from "../../basics/here";
import { goToVoice, useMyVoice } from "../joinNebula";
import styles from "./VoiceBar.module.css";

/** The voice that I am in, while it is one of this constellation. */
export function VoiceBar() {
  const { constellationId } = useHere();
  const constellation = useConstellation(({ name }) => name);
  const nebula = useNebula(useMyVoice(constellationId));
  const isConnected = useCalls(({ current }) => current?.phase === "connected");
  useSign("call", nebula !== undefined);
  if (!nebula) return null;
  const { id, name } = nebula;
  return (
    <section className={styles.bar}>
      <button
        type="button"
        className={styles.call}
        onClick={() => goToVoice({ constellationId, nebulaId: id })}
      >
        <CallWords title={isConnected ? "Voice connected" : "Connecting…"}>
          <EmojiText text={`${name} · ${constellation}`} />
        </CallWords>
      </button>
      <IconButton label={`Leave ${name}`} title="Leave voice" {...goesWith(hangUp)}>
        <HangUpIcon size={18} />
      </IconButton>
    </section>
  );
}
