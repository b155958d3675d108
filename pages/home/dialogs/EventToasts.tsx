import { clockTime } from "../../chat/basics/times";
import { Button } from "../../foundation/controls/Button";
import { PassingCard } from "../../foundation/dialogs/PassingCard";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { useTimeZone } from "../../foundation/time/minuteClock";
import {
  closeEventToast,
  type EventToast,
  headlineOf,
  openEvent,
  remindOf,
  useEventToasts,
} from "../state/eventToasts";

const SHOWN_MS = 120_000;

/** A planned event is about to begin, or has. */
export function EventToasts() {
  const toast = useEventToasts(([oldest]) => oldest);
  return toast && <Toast key={`${toast.eventId}:${toast.phase}`} toast={toast} />;
}

function lineOf({ phase, constellationName, voiceName, inVoice, startsAt }: EventToast): string {
  const time = clockTime(startsAt);
  if (phase === "reminder")
    return `${constellationName} · ${voiceName && `${voiceName} opens `}at ${time}`;
  if (!voiceName) return constellationName;
  const people = inVoice === 1 ? "1 person is" : `${inVoice} people are`;
  return `${voiceName} is open${inVoice > 0 ? ` · ${people} in` : ""}`;
}

function Toast({ toast }: { toast: EventToast }) {
  const { eventId, phase, startsAt, voiceNebulaId, voiceName } = toast;
  const close = () => closeEventToast(eventId);
  useTimeZone();
  return (
    <PassingCard
      shownMs={SHOWN_MS}
      face={<Mark />}
      title={headlineOf(toast)}
      buttons={
        phase === "reminder" ? (
          <Button small onClick={() => remindOf(toast)}>
            Remind me at {clockTime(startsAt)}
          </Button>
        ) : (
          <>
            <Button small look="quiet" onClick={close}>
              Later
            </Button>
            <Button small onClick={() => openEvent(toast)}>
              {voiceNebulaId ? <EmojiText text={`Join ${voiceName || "voice"}`} /> : "Open event"}
            </Button>
          </>
        )
      }
      onClose={close}
    >
      <EmojiText text={lineOf(toast)} />
    </PassingCard>
  );
}

/** A small constellation. */
const Mark = () => (
  <svg viewBox="0 0 24 24" width={32} height={32} aria-hidden="true">
    <path
      d="M5 7 11 10 14 17 19 13"
      fill="none"
      stroke="#ffb347"
      strokeWidth={1.6}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
    <g fill="#ffb347">
      <circle cx="5" cy="7" r="1.6" />
      <circle cx="11" cy="10" r="1.3" />
      <circle cx="14" cy="17" r="1.6" />
      <circle cx="19" cy="13" r="1.3" />
    </g>
  </svg>
);
