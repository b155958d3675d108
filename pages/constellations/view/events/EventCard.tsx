import {
  type CommunityEvent,
  RSVPS,
} from "../../../../bridge/records/constellations/CommunityEvent";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { keepFocus } from "../../../chat/basics/keepFocus";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { Button, LinkButton } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useTimeZone } from "../../../foundation/time/minuteClock";
import { firstWord } from "../../../people/basics/names";
import { useVoiceIn } from "../../basics/details";
import { answerEvent } from "../../basics/events";
import { useConstellation, useHere, useNebula } from "../../basics/here";
import { SpeakerIcon } from "../../basics/icons";
import { goTo } from "../../basics/ways/phase";
import { joinNebula, useMyVoice } from "../joinNebula";
import { saveToCalendar } from "./calendar";
import styles from "./EventCard.module.css";
import { eventPhase, isClosed } from "./phase";
import { openPlanning } from "./planning";
import { eventDateTile, eventTimeLabel, eventWhenLabel } from "./texts";
import { usePlans } from "./usePlans";

const ANSWERS = { going: "Going", maybe: "Maybe", no: "Can't go" };

interface Props {
  event: CommunityEvent;
}

/** Under the message that announces it. */
export function EventCard({ messageId }: { messageId: string }) {
  const event = usePlans((events) => events.find((each) => each.messageId === messageId));
  return event && <Card event={event} />;
}

function Card({ event }: Props) {
  const { title, description, startsAt, host, voiceNebulaId, canManage } = event;
  const phase = usePlans((_, now) => eventPhase(event, now));
  const voice = useNebula(voiceNebulaId ?? undefined);
  useTimeZone();
  const [weekday, day, month] = eventDateTile(startsAt);
  const isOpen = !isClosed(phase);
  const place = { event, voice, isLive: phase === "live" };
  return (
    <fieldset
      aria-label={`Event: ${title}`}
      className={styles.card}
      data-cancelled={phase === "cancelled" || undefined}
    >
      <div className={styles.head}>
        <time dateTime={startsAt} className={styles.date}>
          <span>{weekday}</span> <strong>{day}</strong> <span>{month}</span>
        </time>
        <div className={styles.words}>
          <p className={styles.title}>
            <EmojiText text={title} />
          </p>
          <p>
            {eventTimeLabel(startsAt)}
            {voice && (
              <>
                {" · "}
                <SpeakerIcon size={14} />
                <EmojiText text={`\u00a0${voice.name}`} />
              </>
            )}
            {host && <EmojiText text={` · hosted by ${firstWord(host.displayName)}`} />}
          </p>
          <p className={styles.when}>
            <When {...place} />
          </p>
        </div>
      </div>
      {description && (
        <p className={styles.description}>
          <EmojiText text={description} />
        </p>
      )}
      {isOpen && <Answers {...place} />}
      <div className={styles.foot}>
        <Coming event={event} />
        {canManage && isOpen && (
          <Button small look="quiet" onMouseDown={keepFocus} onClick={() => openPlanning(event)}>
            Edit
          </Button>
        )}
      </div>
    </fieldset>
  );
}

interface InVoice extends Props {
  /** Where it takes place. */
  voice: Nebula | undefined;
  isLive: boolean;
}

/** Apart, since people come and go in its voice. */
function When({ event, voice, isLive }: InVoice) {
  const { constellationId } = useHere();
  const label = usePlans((_, now) => eventWhenLabel(event, now));
  const people = useVoiceIn(constellationId, voice?.id ?? "")?.userIds.length ?? 0;
  const crowd = isLive && voice && people > 0 ? ` · ${people} in ${voice.name}` : "";
  return <EmojiText text={label + crowd} />;
}

function Answers({ event, voice, isLive }: InVoice) {
  const { constellationId } = useHere();
  const { id, mine } = event;
  const constellationName = useConstellation(({ name }) => name);
  const myVoice = useMyVoice(constellationId);

  function join(nebulaId: string): void {
    if (myVoice === nebulaId) goTo({ constellationId, nebulaId });
    else joinNebula(constellationId, nebulaId);
  }

  return (
    <fieldset aria-label="Your answer" className={styles.answers}>
      {RSVPS.map((answer) => (
        <button
          key={answer}
          type="button"
          aria-pressed={answer === mine}
          onMouseDown={keepFocus}
          // The second half of a double click is no wish to take the answer back.
          onClick={({ detail }) =>
            detail < 2 && answerEvent(constellationId, id, answer === mine ? null : answer)
          }
        >
          {answer === mine && "✓ "}
          {ANSWERS[answer]}
          {answer !== "no" && ` · ${event[answer]}`}
        </button>
      ))}
      {isLive && voice ? (
        <LinkButton onMouseDown={keepFocus} onClick={() => join(voice.id)}>
          <EmojiText text={`Join ${voice.name}`} />
        </LinkButton>
      ) : (
        <LinkButton
          onMouseDown={keepFocus}
          onClick={() =>
            saveToCalendar(event, [constellationName, voice?.name].filter(Boolean).join(" · "))
          }
        >
          Add to calendar
        </LinkButton>
      )}
    </fieldset>
  );
}

function Coming({ event: { faces, going, maybe, cancelledAt } }: Props) {
  return (
    <>
      {faces.length > 0 && (
        <span className={styles.faces}>
          {faces.map(({ id, displayName, avatarVersion }) => (
            <Avatar key={id} id={id} name={displayName} avatarVersion={avatarVersion} size={26} />
          ))}
        </span>
      )}
      <p>
        {cancelledAt ? (
          "This event was cancelled."
        ) : (
          <>
            <strong>{going} going</strong>
            {maybe > 0 && ` · ${maybe} maybe`}
          </>
        )}
      </p>
    </>
  );
}
