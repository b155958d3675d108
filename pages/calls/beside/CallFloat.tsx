import { useEffect } from "react";
import { CloseIcon } from "../../foundation/icons/editing";
import { goesWith } from "../../foundation/rows/passFocus";
import { useFloatHolder } from "../basics/signs";
import { useCalls } from "../basics/store";
import {
  CameraButton,
  HangUpButton,
  MicButton,
  ShowFloatButton,
  StopSharingButton,
} from "./buttons";
import styles from "./CallFloat.module.css";
import { CallWords } from "./CallWords";
import { FloatPicture, hasPicture } from "./FloatPicture";
import { keyOf, setFloatHidden, useFloatHidden } from "./floatHidden";

interface Props {
  openChatId: string | null;
  /** Another screen hides the strip that would bring it back: then only its picture can be put away. */
  covered: boolean;
  onOpenChat: (conversationId: string) => void;
}

/** A call whose chat is not open, with its picture while there is anybody to show. */
export function CallFloat({ openChatId, covered, onOpenChat }: Props) {
  const current = useCalls((calls) => calls.current);
  const isHidden = useFloatHidden(({ hiddenFor }) => current && hiddenFor === keyOf(current));
  const holder = useFloatHolder();
  const canShow = useCalls(hasPicture) && holder === null;
  const isOpen = current?.conversationId === openChatId;

  // Who leaves the call's chat again has the float back.
  useEffect(() => {
    if (isOpen) setFloatHidden(null);
  }, [isOpen]);

  if (!current || isOpen || (isHidden && !covered)) return null;
  return (
    <section
      aria-label={`Your call with ${current.chat.title}`}
      title="Drag to move · click to go back to the call"
    >
      {!isHidden && canShow && (
        <>
          <FloatPicture />
          <button
            type="button"
            className={styles.hide}
            aria-label="Hide the floating video"
            title="Hide (the call keeps going)"
            {...goesWith(() => setFloatHidden(keyOf(current)))}
          >
            <CloseIcon size={16} />
          </button>
        </>
      )}
      <div className={styles.bar}>
        <button
          type="button"
          className={styles.call}
          data-way
          onClick={() => onOpenChat(current.conversationId)}
        >
          <CallWords title={current.chat.title} />
        </button>
        {isHidden && canShow && <ShowFloatButton />}
        <StopSharingButton />
        <CameraButton />
        <MicButton />
        <HangUpButton />
      </div>
    </section>
  );
}
