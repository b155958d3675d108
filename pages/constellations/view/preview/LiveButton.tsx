import type { User } from "../../../../bridge/records/User";
import { useCalls } from "../../../calls/basics/store";
import { firstName } from "../../../people/basics/names";
import { useHere } from "../../basics/here";
import { goToVoice } from "../joinNebula";
import styles from "./live.module.css";
import { leavePeek, peekSoon, togglePeek } from "./peek";

interface Props {
  nebulaId: string;
  sharer: User;
}

/** Marks somebody who shares a screen in a voice nebula, and opens a look at it. Whoever is in there is led to it. */
export function LiveButton({ nebulaId, sharer }: Props) {
  const { constellationId } = useHere();
  const isMine = useCalls(({ current }) => current?.chat.nebula?.nebulaId === nebulaId);
  const name = firstName(sharer);
  const label = `Preview ${name}'s screen`;
  const wishAt = (mark: Element) => ({ nebulaId, sharerId: sharer.id, mark });
  return (
    <button
      type="button"
      className={styles.live}
      title={isMine ? `${name} is sharing` : label}
      onPointerEnter={({ currentTarget }) => {
        if (!isMine) peekSoon(wishAt(currentTarget));
      }}
      onPointerLeave={leavePeek}
      // A focus that comes from nowhere only comes back, as when the preview has closed.
      onFocus={({ currentTarget, relatedTarget }) => {
        if (!isMine && relatedTarget) peekSoon(wishAt(currentTarget));
      }}
      onBlur={leavePeek}
      onClick={({ currentTarget }) => {
        if (isMine) goToVoice({ constellationId, nebulaId });
        else togglePeek(wishAt(currentTarget));
      }}
    >
      {/* A label on the button itself would have to contain the word. */}
      <span role="img" aria-label={label}>
        LIVE
      </span>
    </button>
  );
}
