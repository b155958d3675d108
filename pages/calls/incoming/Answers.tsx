import type { ReactNode } from "react";
import { Button } from "../../foundation/controls/Button";
import { HangUpIcon, MicIcon, VideoIcon } from "../../foundation/icons/calls";
import styles from "./Answers.module.css";
import { useFirstFocus } from "./useFirstFocus";

interface Props {
  video: boolean;
  onAnswer: (video: boolean) => void;
  onDecline: () => void;
  /** Asked for a message to decline with. */
  onReply: () => void;
}

export function Answers({ video, onAnswer, onDecline, onReply }: Props) {
  const voice = { icon: <MicIcon size={26} />, onClick: () => onAnswer(false) };
  return (
    <div ref={useFirstFocus()} className={styles.answers}>
      <div>
        {video && (
          <Action
            look="answer"
            label="Answer with video"
            word="Video"
            icon={<VideoIcon size={28} />}
            onClick={() => onAnswer(true)}
          />
        )}
        {video ? (
          <Action look="voice" label="Answer with voice only" word="Voice only" {...voice} />
        ) : (
          <Action look="answer" label="Answer" word="Answer" {...voice} />
        )}
        <Action
          look="decline"
          label="Decline call"
          word="Decline"
          icon={<HangUpIcon size={28} />}
          onClick={onDecline}
        />
      </div>
      <Button small look="quiet" onClick={onReply}>
        Decline with a message
      </Button>
    </div>
  );
}

function Action(props: {
  look: "answer" | "voice" | "decline";
  label: string;
  word: string;
  icon: ReactNode;
  onClick: () => void;
}) {
  const { look, label, word, icon, onClick } = props;
  return (
    <button type="button" className={styles[look]} aria-label={label} onClick={onClick}>
      <span>{icon}</span>
      {word}
    </button>
  );
}
