import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import { stepFight } from "../../basics/actions/fight";
import { type CfContextValue, useCf, useCfStore } from "../../basics/cf";
import { Banner } from "../Banner";

function waitedFor({ t: { combat } }: CfContextValue): string {
  const players = combat?.rolling
    ? combat.entries.filter(({ player, init }) => player && init === null)
    : [];
  return players.map(({ name }) => name).join(", ");
}

/** Tells the game master who has not rolled yet. */
export function InitiativeWaiting() {
  const cf = useCfStore();
  const names = useCf(waitedFor);
  if (!names) return null;
  return (
    <Banner tone="warn" title="Waiting for initiative:" line={<EmojiText text={names} />}>
      <Button
        look="quiet"
        small
        onClick={({ currentTarget }) => {
          passFocusUp(currentTarget);
          void stepFight(cf, { op: "rollAll", rest: true });
        }}
      >
        Roll for the rest
      </Button>
    </Banner>
  );
}
