import type { Coming, PartyMember, Rsvp } from "../../../../../bridge/records/tabletop/Hub";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { useCf } from "../../../basics/cf";
import { Portrait } from "../../../basics/Portrait";
import { useHub } from "../hubCopy";
import { answerOf, answersBeside } from "./evenings";
import styles from "./WhoComes.module.css";

const WORDS: Record<Coming, string> = { yes: "yes", maybe: "maybe", no: "can't" };

/** The party first, and then whoever has answered without a character in it. */
export function WhoComes({ rsvps }: { rsvps: readonly Rsvp[] }) {
  const party = useHub((hub) => hub.party);
  return (
    <ul aria-label="Who's coming" className={styles.people}>
      {party.map((member) => (
        <Face
          key={member.characterId}
          id={member.characterId}
          name={member.name}
          portraitFileId={member.portraitFileId}
          answer={answerOf(rsvps, member.ownerId)}
        />
      ))}
      {answersBeside(rsvps, party).map((rsvp) => (
        <Member key={rsvp.userId} rsvp={rsvp} />
      ))}
    </ul>
  );
}

function Member({ rsvp: { userId, answer } }: { rsvp: Rsvp }) {
  const name = useCf(({ nameOf }) => nameOf(userId));
  return <Face id={userId} name={name} portraitFileId={null} answer={answer} />;
}

interface FaceProps extends Pick<PartyMember, "name" | "portraitFileId"> {
  id: string;
  answer: Coming | undefined;
}

const Face = ({ answer, ...who }: FaceProps) => (
  <li data-coming={answer}>
    <Portrait character={who} size={28} />
    <span>
      <EmojiText text={who.name} />
    </span>
    {` · ${answer ? WORDS[answer] : "not yet"}`}
  </li>
);
