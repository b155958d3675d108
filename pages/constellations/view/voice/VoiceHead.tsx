import type { ReactNode } from "react";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { LinkButton } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { SpeakerIcon } from "../../basics/icons";
import { useBeside } from "../beside";
import styles from "./VoiceHead.module.css";

interface Props {
  nebula: Nebula;
  /** Before the way to its chat. */
  children?: ReactNode;
}

export const VoiceHead = ({ nebula: { id, name }, children }: Props) => (
  <header className={`drag-area ${styles.head}`}>
    <SpeakerIcon />
    <h1>
      <EmojiText text={name} />
    </h1>
    <p>Drop in any time · no ringing</p>
    <div className={styles.actions}>
      {children}
      <LinkButton onClick={() => useBeside.setState({ chatOf: id })}>Open chat</LinkButton>
    </div>
  </header>
);
