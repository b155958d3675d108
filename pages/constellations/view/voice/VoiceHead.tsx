/*
 * Draws the top bar of a voice nebula: its name, a line saying that nobody gets rung, and the ways
 * to its campfire and its chat. What the caller passes as children goes before those ways, and
 * passing anything also turns data-full on. Opening the chat only writes the nebula's id to the
 * useBeside store.
 */
import type { ReactNode } from "react";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { LinkButton } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { SpeakerIcon } from "../../basics/icons";
import { useBeside } from "../beside";
import { CampfireButton } from "./CampfireButton";
import styles from "./VoiceHead.module.css";

interface Props {
  nebula: Nebula;
  /** Before the ways to its games and its chat. */
  children?: ReactNode;
}

export const VoiceHead = ({ nebula, children }: Props) => (
  <header className={`drag-area ${styles.head}`} data-full={children !== undefined}>
    <SpeakerIcon />
    <h1>
      <EmojiText text={nebula.name} />
    </h1>
    <p>Drop in any time · no ringing</p>
    <div className={styles.actions}>
      {children}
      <CampfireButton nebula={nebula} word={styles.word} />
      <LinkButton onClick={() => useBeside.setState({ chatOf: nebula.id })}>Open chat</LinkButton>
    </div>
  </header>
);
