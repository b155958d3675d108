/*
 * Draws the floating card beside a LIVE mark: the picture or a line of status, who shares it, and
 * two ways to join. The picture comes from the preview hook, which lives as long as the card does.
 * Closing goes through the peek store and not through state of its own, and both leaving and
 * blurring only start the store's delayed check.
 */
import { useState } from "react";
import type { Member } from "../../../../bridge/records/constellations/ConstellationDetail";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { TrackVideo } from "../../../calls/tiles/TrackVideo";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { EyeIcon } from "../../../foundation/icons/forms";
import { moveFocusInto } from "../../../foundation/layers/focus";
import { OverPage } from "../../../foundation/layers/OverPage";
import { useLayer } from "../../../foundation/layers/useLayer";
import { useAfterChange } from "../../../foundation/useAfterChange";
import { firstName } from "../../../people/basics/names";
import { useHere } from "../../basics/here";
import { joinNebula } from "../joinNebula";
import styles from "./PreviewCard.module.css";
import { closePeek, leavePeek } from "./peek";
import { type Preview, useScreenPreview } from "./useScreenPreview";

/** In pixels: how far above its mark it begins, and how far beside that. */
const RISE = 120;
/**
 * With a mark whose top is 400 and right edge 300, the card wants top 280 and left 314. In a
 * window 600 high, top becomes 600 - 380 = 220. A mark near the upper edge gives at least 12.
 */
const GAP = 14;

/**
 * "Playing Chess" gives "Chess"; an activity that begins otherwise stays whole. The name in
 * `playing` wins over both, and with neither the result is undefined and the card names only the
 * nebula.
 */
const gameOf = ({ playing, activity }: Member) =>
  playing?.name ?? activity?.replace(/^Playing /, "");

/**
 * Asked only while no picture plays, so what is left after the other two phases is "connecting".
 */
function wordsOf(preview: Preview): string {
  if (preview.phase === "problem") return preview.problem;
  return preview.phase === "ended" ? "The preview ended. Join to keep watching." : "Connecting…";
}

interface Props {
  nebula: Nebula;
  sharer: Member;
  mark: Element;
  /**
   * Can turn true while the card is up, when a look that opened by resting is then pressed for.
   */
  isKept: boolean;
  /** How many others are in there. */
  watching: number;
}

/** Made anew for each screen. It takes the focus only when somebody has pressed for it. */
export function PreviewCard({ nebula, sharer, mark, isKept, watching }: Props) {
  const { constellationId } = useHere();
  const { user } = sharer;
  const preview = useScreenPreview(constellationId, nebula.id, user.id);
  const card = useLayer({ onClose: closePeek, anchor: mark, holdsFocus: isKept });
  // Measured once, on mount, so the card doesn't jump when the page renders again.
  const [{ top, right }] = useState(() => mark.getBoundingClientRect());
  // Also begins the dialog's label: "Theo is sharing" becomes "Theo is sharing their screen".
  const title = `${firstName(user)} is sharing`;
  const game = gameOf(sharer);

  // The card is already mounted when a press turns a passing look into a kept one, so the focus
  // has to be moved in here.
  useAfterChange(isKept, () => {
    if (isKept && card.current) moveFocusInto(card.current);
  });

  // The type allows `false` or nothing. Left out, the choice is up to joinNebula.
  function join(show?: false): void {
    closePeek();
    joinNebula(constellationId, nebula.id, show);
  }

  // `data-peek` is how leavePeek finds this card; without it, going from the mark to the card
  // would close it after 250 ms. React's blur bubbles, so moving between the two buttons starts
  // that check too, which then finds the focus still inside.
  return (
    <OverPage>
      <div
        ref={card}
        role="dialog"
        aria-label={`${title} their screen`}
        tabIndex={-1}
        data-peek=""
        className={`menu ${styles.card}`}
        style={{
          top: `max(12px, min(${top - RISE}px, 100vh - 380px))`,
          left: `min(${right + GAP}px, 100vw - 396px)`,
        }}
        onPointerLeave={leavePeek}
        onBlur={leavePeek}
      >
        <div className={styles.screen}>
          {preview.phase === "playing" ? (
            <TrackVideo track={preview.picture} fit="contain" />
          ) : (
            <p role="status">
              <EmojiText text={wordsOf(preview)} />
            </p>
          )}
          <span className={styles.live}>LIVE</span>
          {watching > 0 && (
            <span className={styles.watching}>
              <EyeIcon size={14} /> {watching} watching
            </span>
          )}
        </div>
        <div className={styles.who}>
          <Avatar
            id={user.id}
            name={user.displayName}
            avatarVersion={user.avatarVersion}
            size={34}
          />
          <p>
            <b>
              <EmojiText text={title} />
            </b>
            <br />
            <EmojiText text={`${game ? `${game} · ` : ""}in ${nebula.name}`} />
          </p>
        </div>
        <div className={styles.ways}>
          <Button small onClick={() => join()}>
            Join and watch
          </Button>
          <Button small look="quiet" onClick={() => join(false)}>
            Just join voice
          </Button>
        </div>
        <p className={styles.note}>A small, low-frame-rate preview. No sound until you join.</p>
      </div>
    </OverPage>
  );
}
