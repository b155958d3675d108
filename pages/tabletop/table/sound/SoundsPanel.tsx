import { SwitchRow } from "../../../foundation/rows/SwitchRow";
import { setSpeakingGlow, useSpeakingGlow } from "../../basics/sound/speaking";
import { SoundBoard } from "./SoundBoard";
import styles from "./SoundsPanel.module.css";
import { WhisperChoice } from "./WhisperChoice";

/** Short sounds for the whole table, whispers, and the glow of who speaks. */
export const SoundsPanel = () => (
  <div className={styles.panel}>
    <SoundBoard />
    <WhisperChoice />
    <GlowSwitch />
  </div>
);

const GlowSwitch = () => (
  <SwitchRow
    label="Speaking glow on tokens"
    about="A token glows while its player talks. This is for you only."
    on={useSpeakingGlow()}
    onChange={setSpeakingGlow}
  />
);
