import type { User } from "../../../bridge/records/User";
import { Avatar } from "../../foundation/avatars/Avatar";
import { VolumeIcon } from "../../foundation/icons/calls";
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
  const id = useCalls(shownId);
  const camera = useCalls(({ room }) => videoOf(room?.remoteParticipants.get(id ?? ""), "camera"));
  const chat = useCalls(({ current }) => current?.chat);
  const shown = chat?.people.find((each) => each.id === id);
  // Of a nebula's people, few are in its call.
  const isAwaited = !camera && chat?.kind !== "nebula";
  const person = shown ?? (isAwaited ? chat?.people[0] : undefined);
  const face = person ? <Face person={person} /> : <Nobody />;
  return (
    <>
      {camera ? <TrackVideo track={camera} poster={face} /> : face}
      {person && <PictureTag text={firstName(person)} />}
    </>
  );
}

const Nobody = () => (
  <span className={styles.nobody}>
    <VolumeIcon size={32} />
  </span>
);

function Face({ person: { id, displayName, avatarVersion } }: { person: User }) {
  const face = { id, avatarVersion };
  return (
    <>
      <TileGlow {...face} mine={false} />
      <Avatar {...face} name={displayName} size={64} className={styles.face} />
    </>
  );
}
