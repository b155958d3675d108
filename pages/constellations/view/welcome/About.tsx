/*
 * Shows what a newcomer reads first: a greeting, some counts, the description and who is there. It
 * all comes from the constellation's detail, with the friends store telling which of the others
 * are friends. The description is cut at the names of nebulas so that these can stand in bold, and
 * where it is empty a hint to say hi takes its place.
 */
import { memberCountLabel } from "../../../chat/basics/titles";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useFriends } from "../../../people/basics/friends";
import { firstName } from "../../../people/basics/names";
import { onlineCountOf } from "../../basics/details";
import { useConstellation, useHere } from "../../basics/here";
import { memberOf } from "../../basics/rights";
import styles from "./About.module.css";
import { StepTitle } from "./StepTitle";
import { othersIn, splitAtNebulas, whoIsHere } from "./texts";

/**
 * Limits the faces only: of ten people four are drawn, while the text beside them is made from the
 * friends and the full member count.
 */
const FACES_MAX = 4;

/** What the constellation is, and who is there. */
export function About() {
  const { me } = useHere();
  const detail = useConstellation((each) => each);
  const friendsById = useFriends((friends) => friends.friendsById);
  const { name, description, members, memberCount, ownerId } = detail;
  // The owner may not be among the listed members, and then "made by" is left out.
  const owner = memberOf(members, ownerId)?.user;
  const { friends, people } = othersIn(detail, me.id, (id) => friendsById.has(id));
  return (
    <>
      <StepTitle text={`Welcome to ${name}, ${firstName(me)}!`} />
      <p className={styles.counts}>
        <EmojiText
          text={[
            memberCountLabel(memberCount),
            `${onlineCountOf(detail)} online now`,
            ...(owner ? [`made by ${firstName(owner)}`] : []),
          ].join(" · ")}
        />
      </p>
      <p className={styles.about}>{description ? <AboutText text={description} /> : <SayHi />}</p>
      {people.length > 0 && (
        <p className={styles.people}>
          <span aria-hidden="true">
            {people.slice(0, FACES_MAX).map(({ id, displayName, avatarVersion }) => (
              <Avatar key={id} {...{ id, avatarVersion }} name={displayName} size={30} />
            ))}
          </span>
          <EmojiText text={whoIsHere(friends, memberCount)} />
        </p>
      )}
    </>
  );
}

function AboutText({ text }: { text: string }) {
  const nebulas = useConstellation((detail) => detail.nebulas);
  // A nebula named Reeds is kept as "reeds", and names that differ only in case become one entry.
  const names = new Set(nebulas.map(({ name }) => name.toLowerCase()));
  return splitAtNebulas(text, names).map(({ piece, at, isNebula }) =>
    isNebula ? <b key={at}>{piece}</b> : <EmojiText key={at} text={piece} />,
  );
}

function SayHi() {
  // A read-only nebula is passed over, since a newcomer could not say hi there. If none is left,
  // the hint names "general".
  const first = useConstellation(({ nebulas }) =>
    nebulas.find(({ kind, readOnly }) => kind === "text" && !readOnly),
  );
  return (
    <>
      Say hi in <b>#{first?.name ?? "general"}</b> once you're in!
    </>
  );
}
