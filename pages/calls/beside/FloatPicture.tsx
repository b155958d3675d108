import type { User } from "../../../bridge/records/User";
import { Avatar } from "../../foundation/avatars/Avatar";
import { firstName } from "../../people/basics/names";
import type { CallState } from "../basics/records";
import { useCalls } from "../basics/store";
import { PictureTag } from "../tiles/PictureTag";
import { SharedPicture } from "../tiles/SharedScreen";
import { TileGlow } from "../tiles/TileGlow";
import { TrackVideo } from "../tiles/TrackVideo";
import { sharerAmongOthers, useScreenLabel, videoOf } from "../tiles/tileState";
import styles from "./CallFloat.module.css";

/** Of the others in the room: who shows themselves comes first, and of those who speaks. */
export function shownId({ room }: CallState): string | undefined {
  const others = [...(room?.remoteParticipants.values() ?? [])];
  const seen = others.filter((each) => videoOf(each, "camera"));
  const choice = seen.length > 0 ? seen : others;
  return (choice.find((each) => each.isSpeaking) ?? choice[0])?.identity;
}

const shownCamera = (calls: CallState) =>
  videoOf(calls.room?.remoteParticipants.get(shownId(calls) ?? ""), "camera");

function shownPerson(calls: CallState): User | undefined {
  const { kind, people = [] } = calls.current?.chat ?? {};
  const id = shownId(calls);
  // Of a nebula's people, few are in its call.
  const isAwaited = kind !== "nebula" && !shownCamera(calls);
  return people.find((each) => each.id === id) ?? (isAwaited ? people[0] : undefined);
}

export const hasPicture = (calls: CallState) =>
  Boolean(sharerAmongOthers(calls) ?? shownCamera(calls) ?? shownPerson(calls));

/** The screen that somebody shares, or one person of the call: on camera or as their avatar. */
export function FloatPicture() {
  const sharer = useCalls(sharerAmongOthers);
  return <div className={styles.picture}>{sharer ? <Screen sharer={sharer} /> : <Person />}</div>;
}

const Screen = ({ sharer }: { sharer: string }) => (
  <>
    <SharedPicture sharer={sharer} />
    <PictureTag text={useScreenLabel(sharer)} />
  </>
);

function Person() {
  const camera = useCalls(shownCamera);
  const person = useCalls(shownPerson);
  const face = person && <Face person={person} />;
  return (
    <>
      {camera ? <TrackVideo track={camera} poster={face} /> : face}
      {person && <PictureTag text={firstName(person)} />}
    </>
  );
}

function Face({ person: { id, displayName, avatarVersion } }: { person: User }) {
  const face = { id, avatarVersion };
  return (
    <>
      <TileGlow {...face} mine={false} />
      <Avatar {...face} name={displayName} size={64} className={styles.face} />
    </>
  );
}
