/*
 * Offers a button that counts what players cannot see of the scene and opens a popover to look
 * through it. The count adds creatures on the gm layer to unseen map pieces, and it sets the
 * label, the warning mark and the line for an empty list.
 */
import { useMemo, useState } from "react";
import { Button } from "../../../foundation/controls/Button";
import { Popover } from "../../../foundation/layers/Popover";
import { useCf } from "../../basics/cf";
import { CfIcon } from "../../basics/icons";
import styles from "./HiddenMenu.module.css";
import { HiddenCreatures } from "./hidden/HiddenCreatures";
import { HiddenMap } from "./hidden/HiddenMap";
import { unseenCount } from "./hidden/hiddenPieces";

/**
 * One shared object, so that a scene without built pieces gives the same reference each time; a
 * new one per call would look like a change and spoil the memo below.
 */
const NOTHING = {};

function useHiddenCount(): number {
  const built = useCf(({ t }) => t.scene?.built ?? NOTHING);
  // Selects the number and not the tokens, so that a creature that moves changes nothing here.
  const creatures = useCf(({ t }) => t.tokens.filter(({ layer }) => layer === "gm").length);
  const pieces = useMemo(() => unseenCount(built), [built]);
  return creatures + pieces;
}

/** What players cannot see of the scene. */
export function HiddenMenu() {
  // Holds the pressed button, which is both the popover's anchor and the sign that it is open;
  // null means closed.
  const [at, setAt] = useState<Element | null>(null);
  const count = useHiddenCount();
  return (
    <span className={styles.opener} data-warns={count > 0}>
      <Button
        look="quiet"
        small
        aria-haspopup="dialog"
        aria-expanded={at !== null}
        onClick={({ currentTarget }) => setAt(at ? null : currentTarget)}
      >
        <CfIcon name="eyeOff" size={16} />
        {count > 0 ? `Hidden · ${count}` : "Hide & show"}
      </Button>
      {at && (
        <Popover
          at={at}
          align="end"
          gap={8}
          label="Hidden from players"
          className={styles.menu}
          onClose={() => setAt(null)}
        >
          <h2>Hidden from players</h2>
          {count === 0 && <p>Players see every creature and the whole map that isn’t under fog.</p>}
          <HiddenCreatures />
          <HiddenMap />
          <p className={styles.hint}>
            Hidden things show faded for you. To hide a creature: its card’s eye button, or select
            it and press H. Map pieces: Map builder (select, then H).
          </p>
        </Popover>
      )}
    </span>
  );
}
