import { useRef, useState } from "react";
import { Button } from "../../../foundation/controls/Button";
import { OnEscape } from "../../../foundation/layers/OnEscape";
import { useCf, useCfStore } from "../../basics/cf";
import hints from "../../basics/hint.module.css";
import { sheetBy } from "../../basics/sheets/sheetOf";
import { useSheet } from "../../basics/sheets/useSheetEditor";
import { Section } from "../Section";
import { useRules } from "../useRules";
import { Attunement, Carrying, Coins } from "./Burden";
import styles from "./InventoryTab.module.css";
import { ItemTable } from "./ItemTable";
import { addedLine, itemFromHomebrew, itemFromRules, type NewItem } from "./newItems";
import { OwnItem } from "./OwnItem";
import { RulesSearch } from "./RulesSearch";
import { useInventory } from "./useInventory";

interface Props {
  characterId: string;
}

type Adding = "rules" | "own";

/** What a character carries, wears and owns. */
export function InventoryTab({ characterId }: Props) {
  const cf = useCfStore();
  const campaignId = useCf(({ t }) => t.campaign.id);
  const rules = useRules(characterId);
  const { canEdit, take, acBefore, add } = useInventory(characterId);
  const [adding, setAdding] = useState<Adding | null>(null);
  const ways = useRef<HTMLSpanElement>(null);

  function addAndSay(added: NewItem): void {
    if (add(added)) cf.getState().say(addedLine(added));
  }
  function close(): void {
    ways.current?.querySelector<HTMLElement>("[aria-expanded=true]")?.focus();
    setAdding(null);
  }
  const toggle = (way: Adding) => ({
    small: true,
    look: "quiet" as const,
    "aria-expanded": adding === way,
    onClick: () => setAdding(adding === way ? null : way),
  });

  const head = (
    <>
      <AcNote characterId={characterId} before={acBefore} />
      {canEdit && (
        <span ref={ways} className={styles.ways}>
          <Button {...toggle("rules")}>+ Add from the rules</Button>
          <Button {...toggle("own")}>+ Your own item</Button>
        </span>
      )}
    </>
  );
  return (
    <div className={styles.tab}>
      <Section title="Equipment" aside={head}>
        {canEdit && adding === "rules" && (
          <RulesSearch
            rules={rules}
            campaignId={campaignId}
            onAdd={(srd) => addAndSay(itemFromRules(srd, sheetBy(cf.getState().t, characterId)))}
            onHomebrew={(entry) => addAndSay({ item: itemFromHomebrew(entry), attacks: [] })}
          />
        )}
        {canEdit && adding === "own" && (
          <OwnItem onAdd={(item) => add({ item, attacks: [] }) && close()} />
        )}
        {canEdit && adding && <OnEscape onEscape={close} />}
        <ItemTable characterId={characterId} canEdit={canEdit} onStep={take} />
        <p className={hints.hint}>
          Equipping armor or a shield updates AC; weapons from the rules show up in Actions with
          their to-hit and damage.
        </p>
      </Section>
      <div className={styles.side}>
        <Coins characterId={characterId} />
        <Attunement characterId={characterId} />
        <Carrying characterId={characterId} />
      </div>
    </div>
  );
}

/** Its place stays: what comes into it is read out. */
function AcNote({ characterId, before }: Props & { before: number | undefined }) {
  const ac = useSheet(characterId, (sheet) => sheet.ac);
  return (
    <span role="status" className={styles.note}>
      {before !== undefined && `AC ${ac} · was ${before}`}
    </span>
  );
}
