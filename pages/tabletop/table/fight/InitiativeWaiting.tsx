/*
 * While initiative is being rolled, a warning banner names the player fighters without a number
 * and offers a button that has the rest rolled for them. The selector gives a plain string, or
 * null when there is nobody to wait for, and null hides the banner.
 */
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useOnce } from "../../../foundation/rows/useOnce";
import { stepFight } from "../../basics/actions/fight";
import { type CfContextValue, useCf, useCfStore } from "../../basics/cf";
import { Banner } from "../Banner";

/** Null once all players have rolled. */
function waitedFor({ t: { combat } }: CfContextValue): string | null {
  if (!combat?.rolling) return null;
  // Compared with null, since an initiative of 0 is falsy and yet has been rolled.
  const players = combat.entries.filter(({ player, init }) => player && init === null);
  return players.length > 0 ? players.map(({ name }) => name).join(", ") : null;
}

/** Tells the game master who has not rolled yet. */
export function InitiativeWaiting() {
  const cf = useCfStore();
  const names = useCf(waitedFor);
  const { once } = useOnce();
  if (names === null) return null;
  return (
    <Banner tone="warn" title="Waiting for initiative:" line={<EmojiText text={names} />}>
      <Button look="quiet" small {...once(() => stepFight(cf, { op: "rollAll", rest: true }))}>
        Roll for the rest
      </Button>
    </Banner>
  );
}
