/*
 * Searches the reference for items and collects the chosen ones in build.equipment. The list holds
 * one entry per piece, so two axes are two entries. The typed words and the kind are local state;
 * together with the rules they form the question whose answer becomes the offers. Adding and
 * removing hand set a function, so each change starts from the newest list and not from the one of
 * this render.
 */
import { useState } from "react";
import { findItems, useFound } from "../../../basics/reference";
import { itemNote } from "../../../rules/itemWords";
import { Offer, Offers } from "../../Offer";
import type { StepProps } from "../buildState";
import { Picked } from "../parts/Picked";
import { Step } from "../parts/Step";
import { AddButton } from "./AddButton";
import { withoutLast } from "./changes";
import { KindChoice, type ShopKind } from "./KindChoice";
import { weightText } from "./words";

const PAUSE_MS = 150;
/**
 * Cuts only what is drawn; Offers is still told the length of the whole answer.
 */
const SHOWN = 30;

/** For a class without a table of starting gear. */
export function EquipmentStep({ data: { rules }, build: { equipment }, set }: StepProps) {
  const [typed, setTyped] = useState("");
  const [kind, setKind] = useState<ShopKind>("armor");
  const question = { rules, words: typed.trim(), kind };
  const { answer, problem } = useFound(question, findItems, PAUSE_MS);
  // Without an answer, those of an older question would stay.
  const found = problem ? null : answer;
  // A chip removes the entry at its own place, the minus button the last entry with that id. Of
  // axe, dagger, axe, the first chip leaves dagger, axe.
  return (
    <Step
      title="Equipment"
      lead="Armor and weapons you start with. Armor sets your armor class; weapons show up in Actions with their numbers worked out."
    >
      <KindChoice
        kind={kind}
        onKind={setKind}
        label="Search equipment"
        words={typed}
        onWords={setTyped}
      />
      <Picked
        title="Taking"
        names={equipment.map(({ name }) => name)}
        onRemove={(_, place) =>
          set(({ equipment }) => ({ equipment: equipment.filter((_, at) => at !== place) }))
        }
      />
      <Offers label="Equipment" count={found?.length ?? null}>
        {found?.slice(0, SHOWN).map((item) => {
          // Counts in the whole list by id, so pieces taken during an earlier search are included.
          const count = equipment.filter(({ id }) => id === item.id).length;
          return (
            <Offer
              key={item.id}
              name={item.name}
              line={[itemNote(item), weightText(item)].filter(Boolean).join(" · ")}
              isTaken={count > 0}
            >
              {(nameId) => (
                <AddButton
                  nameId={nameId}
                  count={count}
                  onAdd={() => set(({ equipment }) => ({ equipment: [...equipment, item] }))}
                  onTakeOne={() =>
                    set(({ equipment }) => ({
                      equipment: withoutLast(equipment, ({ id }) => id === item.id),
                    }))
                  }
                />
              )}
            </Offer>
          );
        })}
      </Offers>
    </Step>
  );
}
