import { useShallow } from "zustand/react/shallow";
import type { Combat } from "../../../../bridge/records/tabletop/Combat";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Tag } from "../../../foundation/controls/Badge";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import { stepFight } from "../../basics/actions/fight";
import { useCf, useCfStore } from "../../basics/cf";
import { legendaryInfo } from "../../rules/encounters";
import { PanelPart } from "../PanelPart";
import { legendsIn, monsterOf } from "./encounter";
import styles from "./LegendaryActions.module.css";

/** Only while there is somebody in the fight who has them. */
export function LegendaryActions() {
  const ids = useCf(useShallow(({ t }) => legendsIn(t)));
  if (ids.length === 0) return null;
  return (
    <PanelPart card title="Legendary actions">
      <ul className={styles.legends}>
        {ids.map((id) => (
          <Legend key={id} tokenId={id} />
        ))}
      </ul>
      <p>Use them at the end of another creature’s turn; they come back at the start of its own.</p>
    </PanelPart>
  );
}

const spentBy = (combat: Combat | null, tokenId: string): number =>
  combat?.entries.find((entry) => entry.tokenId === tokenId)?.legendaryUsed ?? 0;

function Legend({ tokenId }: { tokenId: string }) {
  const cf = useCfStore();
  const token = useCf(
    useShallow(({ t }) => {
      const { name = "", characterId } = t.tokens.find(({ id }) => id === tokenId) ?? {};
      const character = t.characters.find(({ id }) => id === characterId);
      return { name: name || "Token", monster: monsterOf(character) };
    }),
  );
  const spent = useCf(({ t }) => spentBy(t.combat, tokenId));
  const { perRound = 0, options = [] } = legendaryInfo(token.monster) ?? {};

  async function act(name: string, cost: number): Promise<void> {
    const isTaken = await stepFight(cf, ({ combat }) =>
      // Another action may have gone out just before this one.
      spentBy(combat, tokenId) + cost > perRound ? null : { op: "legendary", tokenId, cost },
    );
    if (isTaken) cf.getState().say(`${token.name}: ${name}`);
  }

  return (
    <li tabIndex={-1}>
      <h3>
        <EmojiText text={token.name} />
      </h3>
      <Tag tone="neutral">{`${perRound - spent} of ${perRound} left`}</Tag>
      <div className={styles.actions}>
        {options.map(({ name, cost }) => (
          <Action
            key={name}
            label={cost > 1 ? `${name} (${cost})` : name}
            uses={Math.floor((perRound - spent) / cost)}
            onAct={() => act(name, cost)}
          />
        ))}
      </div>
    </li>
  );
}

interface ActionProps {
  label: string;
  /** How often the points that are left allow it. */
  uses: number;
  onAct: () => Promise<void>;
}

function Action({ label, uses, onAct }: ActionProps) {
  const [busy, run] = useBusy();
  return (
    <Button
      look="quiet"
      small
      disabled={busy || uses < 1}
      aria-busy={busy}
      onClick={({ currentTarget, detail }) => {
        // The second half of a double click is no wish to pay twice.
        if (detail > 1) return;
        if (uses === 1) passFocusUp(currentTarget);
        void run(onAct);
      }}
    >
      {label}
    </Button>
  );
}
