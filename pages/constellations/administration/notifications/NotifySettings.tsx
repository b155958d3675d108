/*
 * Lays out the dialog for my own notification settings in one constellation. It holds no settings
 * itself: each part reads what it needs from the constellation around it and saves its own
 * changes. That leaves only `onClose` to pass along, and closing has nothing to save or discard.
 */
import { useId } from "react";
import { Button } from "../../../foundation/controls/Button";
import { CloseButton } from "../../../foundation/controls/CloseButton";
import { Dialog, DialogTitle } from "../../../foundation/dialogs/Dialog";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { Section, Sections } from "../../../foundation/rows/Section";
import { HereIcon } from "../../basics/HereIcon";
import { useConstellation } from "../../basics/here";
import { LevelChoice } from "./LevelChoice";
import { Mentions } from "./Mentions";
import { Mute } from "./Mute";
import styles from "./NotifySettings.module.css";
import { OwnLevels } from "./OwnLevels";

interface Props {
  /**
   * Shared by the dialog itself, the close button and the "Done" button, which therefore all do
   * the same.
   */
  onClose: () => void;
}

/** How much of the constellation reaches me. Each change counts at once. */
export function NotifySettings({ onClose }: Props) {
  // Made here and handed down to the title, because the dialog takes its accessible name from an
  // element drawn in `Whose`.
  const titleId = useId();
  return (
    <Dialog aria-labelledby={titleId} width={560} className={styles.dialog} onClose={onClose}>
      <header className={styles.head}>
        <Whose titleId={titleId} />
        <CloseButton onClick={onClose} />
      </header>
      <div className={styles.content}>
        <Sections>
          <Mute />
          <Section title="Notify me about">
            <LevelChoice />
          </Section>
          <Section title="Mentions">
            <Mentions />
          </Section>
          <Section title="Nebulas that differ">
            <OwnLevels />
          </Section>
        </Sections>
      </div>
      <footer className={styles.foot}>
        <Button onClick={onClose}>Done</Button>
      </footer>
    </Dialog>
  );
}

/**
 * Names the constellation under the title, since the title alone would not tell whose
 * notifications these are.
 */
function Whose({ titleId }: { titleId: string }) {
  const name = useConstellation((detail) => detail.name);
  return (
    <>
      <HereIcon size={40} />
      <div>
        <DialogTitle id={titleId}>Notifications</DialogTitle>
        <p>
          <EmojiText text={`${name} · only you see these`} />
        </p>
      </div>
    </>
  );
}
