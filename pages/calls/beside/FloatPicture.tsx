import type { User } from "../../../bridge/records/User";
import { Avatar } from "../../foundation/avatars/Avatar";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { firstName } from "../../people/basics/names";
import type { CallState } from "../basics/records";
import { useCalls } from "../basics/store";
import { TileGlow } from "../tiles/TileGlow";
import tags from "../tiles/TileTag.module.css";
import { TrackVideo } from "../tiles/TrackVideo";
import { videoOf } from "../tiles/tileState";
import styles from "./CallFloat.module.css";

/** Of the others in the room: who shows themselves comes first, and of those who speaks. */
export function shownId({ room }: CallState): string | undefined {
  const others = [...(room?.remoteParticipants.values() ?? [])];
  const seen = others.filter((each) => videoOf(each, "camera"));
  const choice = seen.length > 0 ? seen : others;
  return (choice.find((each) => each.isSpeaking) ?? choice[0])?.identity;
}

/** One person of the call, on camera or as their avatar. */
export function FloatPicture() {
  const id = useCalls(shownId);
  const camera = useCalls(({ room }) => videoOf(room?.remoteParticipants.get(id ?? ""), "camera"));
  const people = useCalls(({ current }) => current?.chat.people);
  const shown = people?.find((each) => each.id === id);
  const person = camera ? shown : (shown ?? people?.[0]);
  const face = person && <Face person={person} />;
  return (
    <div className={styles.picture}>
      {camera ? <TrackVideo track={camera} poster={face} /> : face}
      {person && (
        <span className={tags.line}>
          <span className={tags.tag}>
            <span className={tags.label}>
              <EmojiText text={firstName(person)} />
            </span>
          </span>
        </span>
      )}
    </div>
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
