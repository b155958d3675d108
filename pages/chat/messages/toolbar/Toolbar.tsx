import { type KeyboardEvent, type MouseEvent, useEffect, useState } from "react";
import type { Message } from "../../../../bridge/records/Message";
import { ARROW_STEPS } from "../../../foundation/arrowSteps";
import { IconButton } from "../../../foundation/controls/IconButton";
import { CheckIcon } from "../../../foundation/icons/forms";
import { MoreIcon } from "../../../foundation/icons/people";
import { keepFocus } from "../../basics/keepFocus";
import { TrailIcon } from "../../basics/TrailIcon";
import { useChat, useChatState } from "../../conversation/chat";
import { startReply } from "../actions";
import { ReactIcon, ReplyIcon } from "../icons";
import { useCanAct } from "../picks";
import { DeleteQuestion } from "./DeleteQuestion";
import { MessageMenu } from "./MessageMenu";
import { QuickReactions } from "./QuickReactions";
import { ReactionPicker } from "./ReactionPicker";
import styles from "./Toolbar.module.css";

const COPIED_MS = 1500;

interface Popup {
  kind: "reactions" | "picker" | "menu" | "question";
  anchor: Element;
}

function stepAlong({ key, target, currentTarget }: KeyboardEvent): void {
  const step = ARROW_STEPS.get(key);
  if (!step) return;
  const buttons = [...currentTarget.querySelectorAll("button")];
  buttons.at((buttons.indexOf(target as HTMLButtonElement) + step) % buttons.length)?.focus();
}

/**
 * Tab stops at its last button only, and the arrow keys lead to the rest; asleep, it has no other.
 * The pointer leaves the focus where it was: a space typed next must not press anything here.
 */
export function Toolbar({ message, awake }: { message: Message; awake: boolean }) {
  const [popup, setPopup] = useState<Popup | null>(null);
  const [copies, setCopies] = useState(0);
  const kind = popup?.kind;
  const isReacting = kind === "reactions" || kind === "picker";
  const toggle = (kind: Popup["kind"], isOpen: boolean) => (event: MouseEvent) =>
    setPopup(isOpen ? null : { kind, anchor: event.currentTarget });

  const opened = popup && { message, anchor: popup.anchor, onClose: () => setPopup(null) };
  const goOnTo = (kind: Popup["kind"]) => () => setPopup(popup && { ...popup, kind });

  return (
    <>
      <div
        className={styles.toolbar}
        role="toolbar"
        aria-label="Message actions"
        data-noted={copies > 0 || undefined}
        onKeyDown={stepAlong}
        onMouseDown={keepFocus}
      >
        {awake && (
          <Shortcuts
            message={message}
            isReacting={isReacting}
            onReact={toggle("reactions", isReacting)}
          />
        )}
        <IconButton
          label="More message options"
          title="More"
          aria-haspopup="menu"
          aria-expanded={kind === "menu"}
          onClick={toggle("menu", kind === "menu")}
        >
          {awake && <MoreIcon size={18} />}
        </IconButton>
      </div>
      {opened && kind === "reactions" && <QuickReactions {...opened} onMore={goOnTo("picker")} />}
      {opened && kind === "picker" && <ReactionPicker {...opened} />}
      {opened && kind === "menu" && (
        <MessageMenu
          {...opened}
          onCopied={() => setCopies((count) => count + 1)}
          onDelete={goOnTo("question")}
        />
      )}
      {opened && kind === "question" && <DeleteQuestion {...opened} />}
      {copies > 0 && <CopiedNote key={copies} />}
    </>
  );
}

interface ShortcutsProps {
  message: Message;
  isReacting: boolean;
  onReact: (event: MouseEvent) => void;
}

function Shortcuts({ message, isReacting, onReact }: ShortcutsProps) {
  const chat = useChat();
  const canAct = useCanAct();
  const hasTrails = useChatState(
    ({ nebula, threadMode }) => !threadMode && !!nebula?.onStartThread,
  );
  return (
    <>
      {canAct && (
        <>
          <IconButton
            label="Add reaction"
            tabIndex={-1}
            aria-expanded={isReacting}
            onClick={onReact}
          >
            <ReactIcon />
          </IconButton>
          <IconButton label="Reply" tabIndex={-1} onClick={() => startReply(chat, message)}>
            <ReplyIcon />
          </IconButton>
        </>
      )}
      {hasTrails && !message.thread && !message.threadId && !message.lantern && (
        <button
          type="button"
          className={styles.worded}
          tabIndex={-1}
          onClick={() => chat.store.getState().nebula?.onStartThread?.(message)}
        >
          <TrailIcon />
          Start a trail
        </button>
      )}
    </>
  );
}

function CopiedNote() {
  const [shown, setShown] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setShown(false), COPIED_MS);
    return () => clearTimeout(timer);
  }, []);
  if (!shown) return null;
  return (
    <p className={styles.copied} role="status">
      <CheckIcon size={14} />
      Copied
    </p>
  );
}
