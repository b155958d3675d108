import { type SubmitEvent, useState } from "react";
import { useDraft } from "../../../foundation/answers/drafts";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { Select } from "../../../foundation/controls/Select";
import { CHARACTER_NAME_MAX } from "../../basics/actions/characters";
import { useCfStore } from "../../basics/cf";
import type { usePlace } from "../../basics/placing/usePlace";
import { LineBox } from "../LineBox";
import { PanelPart } from "../PanelPart";
import styles from "./GmScreenPanel.module.css";

/** By their ids in the rules reference. */
const QUICK_NPCS = [
  { value: "commoner", label: "Commoner" },
  { value: "guard", label: "Guard" },
  { value: "bandit", label: "Bandit" },
  { value: "bandit-captain", label: "Bandit captain" },
  { value: "noble", label: "Noble" },
  { value: "scout", label: "Scout" },
  { value: "spy", label: "Spy" },
  { value: "knight", label: "Knight" },
  { value: "cultist", label: "Cultist" },
  { value: "priest", label: "Priest" },
  { value: "mage", label: "Mage" },
];

/** For whomever the players suddenly want to talk to. */
export function QuickNpc({ place }: { place: ReturnType<typeof usePlace> }) {
  const cf = useCfStore();
  const draft = useDraft({ typed: "" }, `quick NPC ${cf.getState().ctl.campaignId}`);
  const { typed } = draft.fields;
  const [srdMonster, setMonster] = useState("commoner");
  const [busy, run] = useBusy();

  async function make(): Promise<void> {
    const name = typed.trim();
    const token = await place({ srdMonster, ...(name && { name }) });
    if (!token) return;
    // The next name may be half typed by then.
    draft.forget({ typed });
    const { t, say } = cf.getState();
    if (t.scene?.id === token.sceneId) say(`${token.name} is on the map.`);
  }

  function submit(event: SubmitEvent): void {
    event.preventDefault();
    void run(make);
  }

  return (
    <PanelPart card title="Quick NPC">
      <form className={styles.fields} onSubmit={submit}>
        <LineBox
          label="Name"
          placeholder="Mira, tavern keeper"
          maxLength={CHARACTER_NAME_MAX}
          value={typed}
          onChange={(next) => draft.change({ typed: next })}
        />
        <div className={styles.row}>
          <Select
            aria-label="Stat block"
            options={QUICK_NPCS}
            value={srdMonster}
            onChange={setMonster}
          />
          <Button type="submit" look="quiet" small disabled={busy} aria-busy={busy}>
            Make
          </Button>
        </div>
      </form>
      <p>A name and a stat block in one click; edit the copy any time from its stat block.</p>
    </PanelPart>
  );
}
