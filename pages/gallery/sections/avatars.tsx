/*
 * Lays out avatars of people and groups, and the texts for a presence, in fixed states. Nothing
 * here changes after the first render: the samples are made as the module loads, and the section
 * only hands them to the pieces. The same few people serve for the single faces and for the
 * groups.
 */
import { PRESENCE_STATUSES, type Presence } from "../../../bridge/records/Presence";
import type { User } from "../../../bridge/records/User";
import { Avatar } from "../../foundation/avatars/Avatar";
import { GroupAvatar } from "../../foundation/avatars/GroupAvatar";
import { presenceHeader, presenceLine } from "../../foundation/avatars/presence";
import { Captioned, Specimen } from "../Specimen";

/**
 * `map` passes the place as the second argument, so the people below get the ids "0" to "6". `ME`
 * has 7, which keeps it apart from them; one more name would take that id.
 */
const person = (displayName: string, id: number): User => ({
  id: String(id),
  username: displayName,
  displayName,
  avatarVersion: null,
});

const ME = person("Wren Alder", 7);
/**
 * Names of different shapes: two words, one word, three in lower case, an accented first letter,
 * and one that is nothing but a space.
 */
const NAMES = [
  "Mira Okafor",
  "Theo Lindqvist",
  "Juno",
  "ana maria lopez",
  "Élodie Roux",
  "Kai",
  " ",
];
const PEOPLE = NAMES.map(person);

const minutesAgo = (minutes: number) => new Date(Date.now() - minutes * 60_000).toISOString();
const HERE: Presence = {
  status: "online",
  statusText: null,
  lastSeenAt: null,
  activity: null,
  mobile: false,
};
/**
 * The statuses must differ from one another, as the list below uses them for its keys. The game
 * began 65 minutes ago, so its time runs past a full hour.
 */
const PRESENCES: Presence[] = [
  { ...HERE, statusText: "Out for tea" },
  { ...HERE, status: "dnd", mobile: true, activity: { name: "Chess", since: minutesAgo(65) } },
  { ...HERE, status: "offline", lastSeenAt: minutesAgo(5) },
];

export function Section() {
  // Shared by the four groups, which differ in the rest: one has a photo, one the seven people,
  // one only Juno, whom `slice(2, 3)` picks, and one no members.
  const group = { me: ME, ring: "var(--surface)" };
  return (
    <>
      <Specimen title="Faces">
        {PEOPLE.map(({ id, displayName }) => (
          <Avatar key={id} id={id} name={displayName} />
        ))}
        <Avatar id={ME.id} name={ME.displayName} mine />
        <Avatar id={ME.id} name={ME.displayName} avatarVersion="1" />
      </Specimen>
      {[32, 44, 104].map((size) => (
        <Specimen key={size} title={`Presence at ${size} px`}>
          {PRESENCE_STATUSES.map((status, id) => (
            <Avatar key={status} id={`${id}`} name="Juno" size={size} status={status} />
          ))}
        </Specimen>
      ))}
      <Specimen title="On the phone">
        {PRESENCE_STATUSES.map((status) => (
          <Avatar key={status} id="1" name="Kai" avatarVersion="1" status={status} mobile />
        ))}
      </Specimen>
      <Specimen title="Groups">
        <Captioned caption="Photo">
          <GroupAvatar {...group} members={PEOPLE} group={{ id: "1", photoVersion: "1" }} />
        </Captioned>
        <Captioned caption="Many">
          <GroupAvatar {...group} members={PEOPLE} />
        </Captioned>
        <Captioned caption="One other">
          <GroupAvatar {...group} members={PEOPLE.slice(2, 3)} />
        </Captioned>
        <Captioned caption="Nobody">
          <GroupAvatar {...group} members={[]} />
        </Captioned>
      </Specimen>
      <Specimen title="In a list, and over a chat" column>
        {PRESENCES.map((presence) => (
          <p key={presence.status}>
            <strong>{presenceLine(presence)}</strong>
            <br />
            {presenceHeader(presence)}
          </p>
        ))}
      </Specimen>
    </>
  );
}
