import type { Campaign } from "../../../dev/server/world/tabletop/campaign";

/** A fight in its second round, in which it is this one's turn. For those who come to the table later. */
export function giveTurn(campaign: Campaign, name: string): void {
  const tokens = [...(campaign.scene?.tokens.values() ?? [])].filter(
    ({ layer }) => layer === "tokens",
  );
  const entries = tokens.map((token, at) => ({
    tokenId: token.id,
    name: token.name,
    init: 20 - at,
    hidden: false,
    player: token.controlledBy.length > 0,
  }));
  const turn = entries.findIndex((entry) => entry.name === name);
  const current = entries[turn]?.tokenId ?? null;
  campaign.fight = { entries, turn, current, round: 2, rolling: false };
}
