import type { ComponentProps } from "react";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { entering } from "../../../foundation/motion/entrances";
import styles from "./Invitation.module.css";

interface Props {
  by: string;
  join: Pick<ComponentProps<"button">, "disabled" | "onClick">;
  onStay: () => void;
}

/** Up to speak. It lies over the stage, and takes no key. */
export const Invitation = ({ by, join, onStay }: Props) => (
  <div role="dialog" aria-label="Invited to speak" className={styles.card} {...entering("rise")}>
    <strong>
      <EmojiText text={`${by} invited you to speak`} />
    </strong>
    <p>You’ll join with your mic muted. Nimbro asks for the microphone only now.</p>
    <div>
      <Button small {...join}>
        Join as a speaker
      </Button>
      <Button small look="quiet" onClick={onStay}>
        Stay listening
      </Button>
    </div>
  </div>
);
