// What the server knows about a game server. Each answer is kept for the life of the page.
import { useEffect, useState } from "react";
import { requestAs } from "../../../bridge/answers";
import { percentEncode } from "../../../bridge/percentEncode";
import { amount, flag, oneOf, optional, shape, textUpTo } from "../../../bridge/shape";
import { whileWanted } from "../../foundation/answers/lateAnswers";
import { nimbro } from "../../foundation/bridge";
import type { Game } from "./joinLinks";

const NAME_MAX = 200;

export interface CfxServerCard {
  /** Whether it could be looked up at all. */
  lookup: boolean;
  found?: boolean;
  game?: Game;
  name?: string;
  players?: number;
  maxPlayers?: number;
}

const UNKNOWN: CfxServerCard = { lookup: false };

const serverCard = shape<CfxServerCard>({
  lookup: flag,
  found: optional(flag),
  // The word becomes the scheme of a link.
  game: optional(oneOf("fivem", "redm")),
  name: optional(textUpTo(NAME_MAX)),
  players: optional(amount),
  maxPlayers: optional(amount),
});

const known = new Map<string, CfxServerCard>();

async function lookUp(code: string): Promise<CfxServerCard> {
  const path = `/games/cfx/${percentEncode(code)}`;
  const answer = await requestAs(serverCard, nimbro.constellations.request, "GET", path);
  const card = answer.ok ? answer.data : UNKNOWN;
  known.set(code, card);
  return card;
}

/** Nothing until the answer is there. For one code: another needs a component of its own. */
export function useServerCard(code: string): CfxServerCard | undefined {
  const [card, setCard] = useState(() => known.get(code));
  useEffect(() => (card ? undefined : whileWanted(lookUp(code), setCard)), [card, code]);
  return card;
}
