/*
 * Lists who follows an announcement nebula and lets a manager remove them one at a time. The right
 * is checked first; then useFollowList loads the list, and loads it again after each removal that
 * succeeds. Rows therefore go when the new list arrives, not at the press.
 */
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { LinkButton } from "../../../foundation/controls/Button";
import { Note } from "../../../foundation/controls/Note";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import { ConstellationIcon } from "../../basics/ConstellationIcon";
import type { Detail } from "../../basics/details";
import { type Allowed, can } from "../../basics/rights";
import styles from "./FollowList.module.css";
import { followApi } from "./followApi";
import { useFollowList } from "./useFollowList";

interface Props {
  constellation: Pick<Detail, "id"> & Allowed;
  nebula: Pick<Nebula, "id">;
}

/** The constellations that take the posts of an announcement nebula over, for who manages it. */
export const FollowersList = ({ constellation, nebula }: Props) =>
  can(constellation, "manageNebulas") && <List id={constellation.id} nebulaId={nebula.id} />;

/**
 * A component of its own, so that its hook does not run, and no list is asked for, where the right
 * is missing. A hook could not be called under a condition in FollowersList.
 */
function List({ id, nebulaId }: { id: string; nebulaId: string }) {
  const { list, problem, isBusy, remove } = useFollowList(id, nebulaId, followApi.followers);
  // Undefined until the first answer is there: the heading shows "…" and the text for nobody stays
  // away. An empty list shows 0 and that text.
  const followers = list?.followers;
  return (
    <section className={styles.follows}>
      <h3>Followed by {followers?.length ?? "…"} constellations</h3>
      {problem && <Note text={problem} />}
      {followers?.length === 0 && (
        <p>
          Nobody follows it yet. Public constellations’ announcements can be followed by anyone.
        </p>
      )}
      <ul tabIndex={-1}>
        {followers?.map(({ followId, constellationId, nebulaName, ...party }) => (
          <li key={followId}>
            <ConstellationIcon {...party} id={constellationId} size={28} />
            <span>
              <b>
                <EmojiText text={party.name} />
              </b>
              <EmojiText text={` · into #${nebulaName}`} />
            </span>
            <LinkButton
              disabled={isBusy}
              onClick={({ currentTarget }) => {
                // Comes before the removal, since that disables this button and later takes its
                // row away, and focus would be lost with it.
                passFocusUp(currentTarget);
                // The request is handed over as a function, so useFollowList sends it inside its
                // own busy run.
                void remove(() => followApi.removeFollower(id, nebulaId, followId));
              }}
            >
              Remove
            </LinkButton>
          </li>
        ))}
      </ul>
    </section>
  );
}
