/*
 * Lists the announcement nebulas whose posts arrive in one nebula and lets them be unfollowed. The
 * rows come from useFollowList, which asks again after a successful removal.
 */
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { LinkButton } from "../../../foundation/controls/Button";
import { Note } from "../../../foundation/controls/Note";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import type { Detail } from "../../basics/details";
import styles from "./FollowList.module.css";
import { followApi } from "./followApi";
import { useFollowList } from "./useFollowList";

interface Props {
  constellation: Pick<Detail, "id">;
  nebula: Pick<Nebula, "id">;
}

/** The announcements that come into a nebula from other constellations, if any do. */
export function FollowingList({ constellation: { id }, nebula }: Props) {
  // The request itself uses only the constellation, but the hook keys its answer by nebula too, so
  // another nebula asks anew.
  const { list, problem, isBusy, remove } = useFollowList(id, nebula.id, followApi.follows);
  // The answer covers the whole constellation, so the follows that lead into its other nebulas are
  // left out here.
  const follows = list?.follows.filter(({ targetNebulaId }) => targetNebulaId === nebula.id) ?? [];
  // Nothing is drawn while loading or when there are none. A problem is still shown without any
  // rows, or a failed load would look like an empty list.
  if (follows.length === 0 && !problem) return null;
  return (
    <section className={styles.follows}>
      <h3>Gets posts from</h3>
      {problem && <Note text={problem} />}
      <ul tabIndex={-1}>
        {follows.map(({ followId, sourceName, sourceNebulaName }) => (
          <li key={followId}>
            <span>
              <b>
                <EmojiText text={sourceName} />
              </b>
              <EmojiText text={` › #${sourceNebulaName}`} />
            </span>
            <LinkButton
              disabled={isBusy}
              onClick={({ currentTarget }) => {
                // Focus has to leave the button before it is disabled and its row goes.
                passFocusUp(currentTarget);
                void remove(() => followApi.unfollow(id, followId));
              }}
            >
              Unfollow
            </LinkButton>
          </li>
        ))}
      </ul>
    </section>
  );
}
