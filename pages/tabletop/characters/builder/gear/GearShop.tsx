/*
 * Offers items for the gold that a new character has left. The list is filtered and sorted anew at
 * each render from the local search words and kind. Purchases are ids in gear.bought, one per
 * piece, and go up through onChange. No sums are done here: left comes from the caller, and
 * canAfford compares it with each item to decide whether another piece can be added.
 */
import { useState } from "react";
import { costText, itemNote } from "../../../rules/itemWords";
import type { SrdItem } from "../../../rules/reference";
import { canAfford } from "../../../rules/startingGear";
import { Offer, Offers } from "../../Offer";
import { Section } from "../../Section";
import { AddButton } from "./AddButton";
import { withoutLast } from "./changes";
import type { GearProps } from "./GearPicks";
import styles from "./GearShop.module.css";
import { KindChoice, type ShopKind } from "./KindChoice";
import { weightText } from "./words";

/**
 * Applied after sorting, so a long list loses the end of the alphabet, and the count given to
 * Offers is never above 80.
 */
const SHOWN = 80;

interface Props extends GearProps {
  /** In gold pieces. */
  left: number;
}

/** A search looks through all kinds. Ammunition lies with the gear. */
function onSale(items: readonly SrdItem[], kind: ShopKind, typed: string): SrdItem[] {
  // Words of nothing but spaces count as no search, and the kind goes on filtering.
  const words = typed.trim().toLowerCase();
  const isMeant = (item: SrdItem) =>
    words
      ? item.name.toLowerCase().includes(words)
      : item.kind === kind || (kind === "gear" && item.kind === "ammo");
  // filter returns a new array, so the sort in place leaves the caller's items in their order.
  return items
    .filter(isMeant)
    .sort((a, b) => a.name.localeCompare(b.name))
    .slice(0, SHOWN);
}

/** Where the gold of a new character goes. */
export function GearShop({ items, gear, left, onChange }: Props) {
  const [typed, setTyped] = useState("");
  const [kind, setKind] = useState<ShopKind>("armor");
  const found = onSale(items, kind, typed);

  // Clears the search as well, since onSale ignores the kind as long as there are words.
  function choose(kind: ShopKind): void {
    setKind(kind);
    setTyped("");
  }
  return (
    <div className={styles.shop}>
      <Section plain title={`Shop · ${costText(left)} left`}>
        <KindChoice
          kind={typed.trim() ? null : kind}
          onKind={choose}
          label="Search the shop"
          words={typed}
          onWords={setTyped}
        />
        <Offers label="For sale" count={found.length}>
          {found.map((item) => {
            const count = gear.bought.filter((id) => id === item.id).length;
            // Replaces bought alone and keeps options and picks. The step works on the gear that
            // onChange hands in, not on the one of this render.
            const change = (step: (bought: string[]) => string[]) =>
              onChange((gear) => ({ ...gear, bought: step(gear.bought) }));
            return (
              <Offer
                key={item.id}
                name={item.name}
                line={[costText(item.cost), itemNote(item), weightText(item)]
                  .filter(Boolean)
                  .join(" · ")}
                isTaken={count > 0}
              >
                {(nameId) => (
                  <AddButton
                    nameId={nameId}
                    count={count}
                    disabled={!canAfford(left, item)}
                    onAdd={() => change((bought) => [...bought, item.id])}
                    onTakeOne={() =>
                      change((bought) => withoutLast(bought, (id) => id === item.id))
                    }
                  />
                )}
              </Offer>
            );
          })}
        </Offers>
      </Section>
    </div>
  );
}
