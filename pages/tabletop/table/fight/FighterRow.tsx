/*
 * Draws one place in the turn order, with a face, a name that selects the token, a health bar and
 * the controls that fit the viewer. A game master gets an editable initiative, dragging and tools;
 * a player sees the number, and a roll button on their own unrolled fighter. The row reads turn,
 * selection and looks from the store itself, while its place in the list and the drag state come
 * from the parent.
 */
import { memo, type RefObject, useRef } from "react";
import { useShallow } from "zustand/react/shallow";
import type { Fighter } from "../../../../bridge/records/tabletop/Combat";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { reveal } from "../../../foundation/reveal";
import { useAfterChange } from "../../../foundation/useAfterChange";
import { rollOwn } from "../../basics/actions/fight";
import { useCf, useCfStore } from "../../basics/cf";
import { fileUrl } from "../../basics/client";
import { initial } from "../../basics/initial";
import { hpColor, type TokenColors } from "../map/token/looks";
import styles from "./FighterRow.module.css";
import { FighterTools } from "./FighterTools";
import { healthOf, looksOf } from "./fighter";
import { InitiativeBox } from "./InitiativeBox";
import { useDraggedFighter } from "./useDraggedFighter";

interface Props {
  fighter: Fighter;
  /**
   * Both ends matter to the move buttons: the first row can't go up, and the last can't go down.
   */
  isFirst: boolean;
  isLast: boolean;
  /** The id of the one that is dragged, if any is. */
  dragged: RefObject<string | null>;
}

export const FighterRow = memo(function FighterRow({ fighter, isFirst, isLast, dragged }: Props) {
  const { tokenId, name, init, hidden } = fighter;
  const isGm = useCf((cf) => cf.isGm);
  // Each row asks only whether the turn is its own, so passing the turn changes this answer for
  // two rows, not for the whole list.
  const isCurrent = useCf(({ t }) => t.combat?.current === tokenId);
  const isSelected = useCf(({ selectedId }) => selectedId === tokenId);
  // The looks are compared field by field, so a newly built object with the same fields doesn't
  // draw the row again.
  const looks = useCf(useShallow((cf) => looksOf(cf, fighter)));
  const moving = useDraggedFighter(tokenId, dragged);
  const row = useRef<HTMLLIElement>(null);
  // Scrolls the row into sight when the turn comes to it. The hover and focus test is made on the
  // whole list, so a pointer over another row also holds the scrolling back.
  useAfterChange(isCurrent, () => {
    // Whoever reads or writes in the list keeps their place.
    if (isCurrent && !row.current?.parentElement?.matches(":hover, :focus-within"))
      reveal(row.current);
  });
  return (
    <li
      ref={row}
      className={styles.row}
      data-current={isCurrent}
      data-selected={isSelected}
      data-hidden={hidden}
      {...(isGm && moving)}
    >
      {isGm ? (
        <InitiativeBox fighter={fighter} />
      ) : (
        <span className={styles.initiative}>{init ?? "–"}</span>
      )}
      <Face name={name} {...looks} />
      <Words fighter={fighter} isCurrent={isCurrent} {...looks} />
      {!isGm && looks.isMine && init === null && <RollButton tokenId={tokenId} />}
      {isGm && <FighterTools fighter={fighter} isFirst={isFirst} isLast={isLast} />}
    </li>
  );
});

interface FaceProps {
  name: string;
  /**
   * Null and undefined are treated alike: with no picture, the initial is drawn on the fill
   * colour.
   */
  imageFileId: string | null | undefined;
  colors: TokenColors;
}

const Face = ({ name, imageFileId, colors: { fill, ring } }: FaceProps) => (
  <span
    aria-hidden="true"
    className={styles.face}
    style={{
      backgroundColor: fill,
      borderColor: ring,
      backgroundImage: imageFileId ? `url("${fileUrl(imageFileId)}")` : undefined,
    }}
  >
    {!imageFileId && initial(name)}
  </span>
);

/**
 * Taken from what looksOf returns, so these two props can't drift from the looks that the row
 * spreads into them.
 */
interface WordsProps extends Pick<ReturnType<typeof looksOf>, "isHere" | "isMine"> {
  fighter: Fighter;
  isCurrent: boolean;
}

/** Selects its token on the map. */
function Words({ fighter, isCurrent, isHere, isMine }: WordsProps) {
  const { tokenId, name, hidden } = fighter;
  const select = useCf(({ setSelectedId }) => setSelectedId);
  // May be missing, and then the bar and the tooltip are left out and the label is just "Select"
  // and the name. Otherwise the health text follows after a comma.
  const hp = useCf(useShallow((cf) => healthOf(cf, fighter)));
  return (
    <button
      type="button"
      className={styles.words}
      aria-label={[`Select ${name}`, hp?.text].filter(Boolean).join(", ")}
      aria-current={isCurrent}
      title={hp?.text}
      disabled={!isHere}
      onClick={() => select(tokenId)}
    >
      <span className={styles.name}>
        <span>
          <EmojiText text={name} />
        </span>
        {isMine && <span> (you)</span>}
        {hidden && <small>Hidden</small>}
      </span>
      {hp && (
        <span className={styles.health}>
          <i style={{ width: `${hp.percent}%`, background: hpColor(hp.percent) }} />
        </span>
      )}
    </button>
  );
}

/**
 * Shown only while the fighter's initiative is null, so a roll that succeeds takes this button
 * away.
 */
function RollButton({ tokenId }: { tokenId: string }) {
  const cf = useCfStore();
  // Focus goes to the first button of the row, which for a player is the one with the name. This
  // has to precede the roll, as closest() needs the pressed button still in its row.
  function roll(button: HTMLElement): void {
    // It goes with the answer; its row stays.
    button.closest("li")?.querySelector("button")?.focus();
    void rollOwn(cf, tokenId);
  }
  return (
    <div className={styles.roll}>
      <Button small onClick={({ currentTarget }) => roll(currentTarget)}>
        Roll
      </Button>
    </div>
  );
}
