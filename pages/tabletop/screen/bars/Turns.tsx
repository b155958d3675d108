import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import { stepFight } from "../../basics/actions/fight";
import { type CfContextValue, useCf, useCfStore } from "../../basics/cf";
import { CfIcon } from "../../basics/icons";
import { currentOf, isMyTurn } from "../../basics/turns";
import styles from "./bars.module.css";

function turnOf(cf: CfContextValue): string | null {
  const { combat } = cf.t;
  if (!combat) return null;
  if (combat.rolling) return "Rolling initiative…";
  const round = `Round ${combat.round}`;
  if (isMyTurn(cf)) return `Your turn · ${round}`;
  const current = currentOf(cf);
  return current ? `${round} · ${current.name || "Token"}'s turn` : round;
}

/** Where the fight stands. */
export function TurnPill() {
  const words = useCf(turnOf);
  const isMine = useCf(isMyTurn);
  const name = useCf((cf) => currentOf(cf)?.name || "your token");
  if (words === null) return null;
  return (
    <>
      <p role="status" className={styles.turn} data-mine={isMine}>
        <EmojiText text={words} />
      </p>
      {isMine && (
        <p className={styles.hint}>
          <EmojiText text={`Drag ${name} to move`} />
        </p>
      )}
    </>
  );
}

/** A game master's second press is for the next one: nobody has to wait between monsters. */
export function TurnButton() {
  const cf = useCfStore();
  const myId = useCf((table) => (isMyTurn(table) ? table.t.combat?.current : null));
  const steers = useCf(({ t, isGm }) => isGm && t.combat !== null);
  // The next turn may be mine too: then its button is another, and a double click ends only one.
  if (myId) return <EndMyTurn key={myId} tokenId={myId} />;
  if (!steers) return null;
  return (
    <Button small onClick={() => void stepFight(cf, { op: "next" })}>
      <CfIcon name="next" size={16} />
      Next turn
    </Button>
  );
}

/** Ends only the turn that its player saw. */
function EndMyTurn({ tokenId }: { tokenId: string }) {
  const cf = useCfStore();
  function end(button: HTMLElement): void {
    passFocusUp(button);
    void stepFight(cf, ({ combat }) => (combat?.current === tokenId ? { op: "next" } : null));
  }
  return (
    <Button small onClick={({ currentTarget }) => end(currentTarget)}>
      End my turn
    </Button>
  );
}
