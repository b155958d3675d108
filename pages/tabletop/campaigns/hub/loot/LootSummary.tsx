import type { ComponentProps } from "react";
import type { PartyLoot } from "../../../../../bridge/records/tabletop/Hub";
import { Button, LinkButton } from "../../../../foundation/controls/Button";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { useOnce } from "../../../../foundation/rows/useOnce";
import { counted } from "../../../../foundation/text/counted";
import { useCf, useCfStore } from "../../../basics/cf";
import { Section } from "../../../characters/Section";
import { COIN_KEYS } from "../../../rules/coins";
import { useHub, useHubCopy } from "../hubCopy";
import styles from "./LootSummary.module.css";
import { inCoins, inWords } from "./words";

interface Props {
  /** It may be ahead of what the server has, while somebody types. */
  loot: PartyLoot;
  /** From the overview, to the whole of it. */
  onOpen?: () => void;
}

/** How rich the party is, and the way to split its coins. */
export function LootSummary({ loot: { coins, items }, onOpen }: Props) {
  const isGm = useCf((table) => table.isGm);
  const partySize = useHub(({ party }) => party.length);
  const hasCoins = COIN_KEYS.some((coin) => coins[coin] > 0);
  const shareOf = (count: number) => Math.floor(count / partySize);
  const splitButton = isGm && hasCoins && partySize > 0 && (
    <SplitButton
      look={onOpen ? "quiet" : "glow"}
      share={inCoins(shareOf(coins.gp), coins.sp === 0 ? null : shareOf(coins.sp))}
    />
  );
  return (
    <Section
      title={onOpen ? "Party loot" : "Split the coins"}
      aside={onOpen ? <LinkButton onClick={onOpen}>Open</LinkButton> : splitButton}
    >
      <ul className={styles.amounts}>
        <li>{coins.gp} gp</li>
        {coins.sp > 0 && <li>{coins.sp} sp</li>}
        {coins.pp > 0 && <li>{coins.pp} pp</li>}
        <li>{counted(items.length, "item")}</li>
      </ul>
      {items.length > 0 && (
        <p className={styles.items}>
          <EmojiText text={items.map(inWords).join(" · ")} />
        </p>
      )}
      {onOpen && splitButton && <div className={styles.split}>{splitButton}</div>}
    </Section>
  );
}

interface SplitProps extends Pick<ComponentProps<typeof Button>, "look"> {
  /** What each of them gets, in words. */
  share: string;
}

function SplitButton({ look, share }: SplitProps) {
  const cf = useCfStore();
  const { splitCoins } = useHubCopy();
  const { once, busy } = useOnce();

  async function split(): Promise<void> {
    const each = await splitCoins();
    if (each) cf.getState().say(`Everyone got ${inCoins(each.gp, each.sp || null)}.`);
  }
  return (
    <Button small look={look} {...once(split)} aria-busy={busy}>
      Split evenly ({share} each)
    </Button>
  );
}
