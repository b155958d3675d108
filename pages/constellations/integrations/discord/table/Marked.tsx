import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { SpeakerIcon } from "../../../basics/icons";
import type { PairKind } from "../pairing";
import styles from "./Marked.module.css";

interface Props {
  kind: PairKind;
  name: string;
}

/** A channel or a nebula, by its name. */
export const Marked = ({ kind, name }: Props) => (
  <span className={styles.chip}>
    {kind === "voice" ? <SpeakerIcon size={13} /> : "#"} <EmojiText text={name} />
  </span>
);
