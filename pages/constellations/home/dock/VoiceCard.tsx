import type { NebulaVoiceState } from "../../../../bridge/records/constellations/Voice";
import type { User } from "../../../../bridge/records/User";
import { toggleMic } from "../../../calls/basics/actions";
import { hangUp } from "../../../calls/basics/leaving";
import type { CallState } from "../../../calls/basics/records";
import { isMicOn, isMuted, isSpeaking } from "../../../calls/basics/rules";
import { useCalls } from "../../../calls/basics/store";
import { SpeakingRing } from "../../../calls/tiles/SpeakingRing";
import { isMe } from "../../../foundation/answers/session";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { Tag } from "../../../foundation/controls/Badge";
import { Button, LinkButton } from "../../../foundation/controls/Button";
import { CloseButton } from "../../../foundation/controls/CloseButton";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { HangUpIcon, MicIcon, MicOffIcon, ScreenShareIcon } from "../../../foundation/icons/calls";
import { firstName } from "../../../people/basics/names";
import { useHushed } from "../../basics/hushed";
import { GalaxyIcon, SpeakerIcon } from "../../basics/icons";
import { closePanel } from "../../basics/lists/miniChats";
import type { CxPlace } from "../../basics/ways/phase";
import styles from "./VoiceCard.module.css";
import { useVoice, type VoiceProps } from "./voice";

interface Props extends VoiceProps {
  onEnter: (place: CxPlace) => void;
}

/** Who I talk with in a nebula, and what I can do there from the main window. */
export function VoiceCard({ onEnter, ...props }: Props) {
  const { constellationId, nebulaId } = props;
  const { name = "Voice", constellationName, entry, people } = useVoice(props);
  const micOn = useCalls(isMicOn);
  const hushed = useHushed();
  const [sharerId] = entry?.sharing ?? [];
  const sharer = people.find(({ id }) => id === sharerId);
  const enter = () => onEnter({ constellationId, nebulaId });

  function leave(): void {
    closePanel();
    void hangUp();
  }

  return (
    <section className={styles.card}>
      <header className={styles.head}>
        <span className={styles.glyph}>
          <SpeakerIcon size={20} />
        </span>
        <div className={styles.words}>
          <h2>
            <EmojiText text={name} />
          </h2>
          <p>
            <EmojiText text={`Voice connected · ${constellationName}`} />
          </p>
        </div>
        <CloseButton onClick={closePanel} />
      </header>
      <ul className={styles.people}>
        {people.map((person) => (
          <Person key={person.id} person={person} entry={entry} />
        ))}
      </ul>
      <div className={styles.controls}>
        {sharerId && (
          <Button onClick={enter}>
            <ScreenShareIcon size={18} />
            <EmojiText text={sharer ? `Watch ${firstName(sharer)}’s screen` : "Watch the screen"} />
          </Button>
        )}
        <Button
          look="quiet"
          aria-pressed={!micOn}
          title={hushed}
          disabled={hushed !== undefined}
          onClick={toggleMic}
        >
          {micOn ? <MicIcon size={18} /> : <MicOffIcon size={18} />}
          {micOn ? "Mute" : "Unmute"}
        </Button>
        <Button look="danger" aria-label="Leave voice" onClick={leave}>
          <HangUpIcon size={18} />
          Leave
        </Button>
      </div>
      <footer className={styles.foot}>
        <LinkButton onClick={enter}>
          <GalaxyIcon size={16} /> Open in Constellations
        </LinkButton>
      </footer>
    </section>
  );
}

interface PersonProps {
  person: User;
  entry: NebulaVoiceState | undefined;
}

/** Mine counts as off until the call has its sound. */
const isSilent = (calls: CallState, id: string) =>
  isMe(id) ? !isMicOn(calls) : isMuted(calls, id);

function Person({ person, entry }: PersonProps) {
  const { id, displayName, avatarVersion } = person;
  const isLive = entry?.sharing.includes(id) ?? false;
  const isHushed = entry?.muted.includes(id) ?? false;
  const isOff = useCalls((calls) => isSilent(calls, id));
  const talks = useCalls((calls) => isSpeaking(calls, id));

  function doing(): string {
    if (isLive) return "Sharing their screen";
    if (isHushed) return "Muted by a moderator";
    if (isOff) return "Muted";
    if (isMe(id)) return "Talking from Nimbro";
    return talks ? "Talking" : "Listening";
  }

  return (
    <li className={styles.person}>
      <span className={styles.ring}>
        <Avatar
          id={id}
          name={displayName}
          avatarVersion={avatarVersion}
          size={36}
          mine={isMe(id)}
          className={styles.face}
        />
        <SpeakingRing id={id} />
      </span>
      <div className={styles.words}>
        <b>
          <EmojiText text={firstName(person)} />
          {isMe(id) && " (you)"}
        </b>
        <p>{doing()}</p>
      </div>
      {isLive && <Tag>LIVE</Tag>}
      {!isLive && (isOff || isHushed) && (
        <span role="img" aria-label="Muted" className={styles.muted}>
          <MicOffIcon size={16} />
        </span>
      )}
    </li>
  );
}
