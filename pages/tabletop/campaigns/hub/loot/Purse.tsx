import { useState } from "react";
import type { PartyCoins } from "../../../../../bridge/records/tabletop/Hub";
import { NumBox } from "../../../basics/boxes";
import { useCf } from "../../../basics/cf";
import { Section } from "../../../characters/Section";
import { COIN_KEYS } from "../../../rules/coins";
import { useHub, useHubCopy } from "../hubCopy";
import { LootSummary } from "./LootSummary";
import styles from "./Purse.module.css";

/** The party's coins, and beside them what each would get. That goes by what is being typed, too. */
export function Purse() {
  const isGm = useCf((table) => table.isGm);
  const loot = useHub((hub) => hub.loot);
  const { changeLoot } = useHubCopy();
  const [typed, setTyped] = useState<Partial<PartyCoins>>({});
  const put = (changes: Partial<PartyCoins>) =>
    void changeLoot((newest) => ({ ...newest, coins: { ...newest.coins, ...changes } }));
  return (
    <div className={styles.purse}>
      <Section title="Coins">
        <ul className={styles.coins}>
          {COIN_KEYS.map((coin) => (
            <li key={coin} data-coin={coin}>
              <span>{coin.toUpperCase()}</span>
              {isGm ? (
                <NumBox
                  label={coin.toUpperCase()}
                  value={loot.coins[coin]}
                  min={0}
                  onTyping={(count) => setTyped(count === undefined ? {} : { [coin]: count })}
                  onChange={(count) => put({ [coin]: count })}
                />
              ) : (
                <strong>{loot.coins[coin]}</strong>
              )}
            </li>
          ))}
        </ul>
      </Section>
      <LootSummary loot={{ ...loot, coins: { ...loot.coins, ...typed } }} />
    </div>
  );
}
