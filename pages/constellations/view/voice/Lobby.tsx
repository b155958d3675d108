import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { useCalls } from "../../../calls/basics/store";
import { isMe } from "../../../foundation/answers/session";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { Tag } from "../../../foundation/controls/Badge";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { useVoiceIn } from "../../basics/details";
import { useConstellation, useHere } from "../../basics/here";
import { talkingText } from "../../basics/nebulas/chatRules";
import { isTimedOut } from "../../basics/rights";
import { joinNebula } from "../joinNebula";
import styles from "./Lobby.module.css";
import { useVoicePeople } from "./people";
import { VoiceHead } from "./VoiceHead";

const NAMES_MAX = 3;
const FACES_MAX = 8;

interface Props {
  nebula: Nebula;
  /** I am on my way in. */
  isJoining: boolean;
}

/** Who is in a voice nebula, for those who are not. */
export function Lobby({ nebula, isJoining }: Props) {
  const { id, name: nebulaName } = nebula;
  const { constellationId } = useHere();
  const voice = useVoiceIn(constellationId, id);
  const people = useVoicePeople(voice);
  const me = useConstellation((detail) => detail.me);
  // It may end while I wait.
  const isOut = useMinuteClock(() => isTimedOut(me));
  const isElsewhere = useCalls(({ current }) => current !== null) && !isJoining;

  function hint(): string {
    if (isOut) return "You're timed out for now, so you can't join voice.";
    if (isElsewhere) return "Joining leaves your other call.";
    return "Hop in and talk. Nobody gets rung, and you can leave any time.";
  }

  return (
    <>
      <VoiceHead nebula={nebula} />
      <section className={styles.lobby}>
        <h2>
          <EmojiText
            text={
              people.length > 0
                ? talkingText(people.slice(0, NAMES_MAX), nebulaName, people.length)
                : `Nobody's in ${nebulaName} yet`
            }
          />
        </h2>
        {people.length > 0 && (
          <div className={styles.people}>
            {people.slice(0, FACES_MAX).map(({ id, displayName, avatarVersion }) => (
              <span key={id} title={displayName}>
                <Avatar
                  id={id}
                  name={displayName}
                  avatarVersion={avatarVersion}
                  size={40}
                  mine={isMe(id)}
                />
              </span>
            ))}
            {voice?.live && <Tag>LIVE</Tag>}
          </div>
        )}
        <p>{hint()}</p>
        <Button
          disabled={isJoining || isOut}
          aria-busy={isJoining}
          onClick={() => joinNebula(constellationId, id)}
        >
          {isJoining ? "Connecting…" : <EmojiText text={`Join ${nebulaName}`} />}
        </Button>
      </section>
    </>
  );
}
