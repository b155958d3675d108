import { useEffect } from "react";
import { isSpeaking } from "../../../calls/basics/rules";
import { useCalls } from "../../../calls/basics/store";
import { atItem } from "../../../foundation/dock/atItem";
import { Item } from "../../../foundation/dock/Item";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { SpeakerIcon } from "../../basics/icons";
import { closePanel, togglePanel, useMiniChats } from "../../basics/lists/miniChats";
import { Mark } from "./Mark";
import styles from "./pictures.module.css";
import { useVoice, type VoiceProps } from "./voice";

/** Who I talk with. */
export function VoiceItem(props: VoiceProps) {
  const { name, constellationName, people } = useVoice(props);
  const isOpen = useMiniChats(({ panel }) => panel === "voice");
  const isLively = useCalls((calls) => people.some(({ id }) => isSpeaking(calls, id)));
  const count = people.length;

  // Its card goes with the call.
  useEffect(
    () => () => {
      if (useMiniChats.getState().panel === "voice") closePanel();
    },
    [],
  );

  return (
    <Item
      label={`In voice: ${name ?? "a voice nebula"}, ${count} ${count === 1 ? "person" : "people"}`}
      tip={
        <>
          <EmojiText text={name ?? "Voice"} />{" "}
          <small>
            <EmojiText text={`· ${constellationName}`} />
          </small>
        </>
      }
      at={atItem("voice")}
      mark={count > 0 && <Mark look="voice">{count}</Mark>}
      isRunning
      aria-haspopup="dialog"
      aria-expanded={isOpen}
      onClick={() => togglePanel("voice")}
    >
      <span className={styles.voice} data-speaking={isLively && !isOpen}>
        <SpeakerIcon size={22} />
      </span>
    </Item>
  );
}
