// Who plays together.
import type { PartyMember } from "../../../../../bridge/records/tabletop/Hub";
import { totalLevel } from "../../../../../pages/tabletop/rules/numbers";
import type { Campaign, KeptCharacter } from "../campaign";

/**
 * Decides who counts as the party: player characters that have an owner. Sharing out loot and the
 * hub's list of members both rest on this choice, so an unowned character gets no part in either.
 */
export const heroesOf = ({ characters }: Campaign): KeptCharacter[] =>
  [...characters.values()].filter(({ kind, ownerId }) => kind === "pc" && ownerId !== null);

export const partyOf = (campaign: Campaign): PartyMember[] =>
  heroesOf(campaign).map(({ id, ownerId, name, portraitFileId, sheet }) => ({
    characterId: id,
    ownerId: ownerId ?? "",
    name,
    portraitFileId,
    level: totalLevel(sheet),
  }));
