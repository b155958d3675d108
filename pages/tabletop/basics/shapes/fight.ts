import type {
  Combat,
  Fighter,
  Hit,
  PendingDamage,
} from "../../../../bridge/records/tabletop/Combat";
import {
  amount,
  anything,
  count,
  flag,
  id,
  listOf,
  number,
  oneOf,
  optional,
  or,
  orNull,
  shape,
  text,
} from "../../../../bridge/shape";

const off = or(flag, false);

const fighter = shape<Fighter>({
  tokenId: id,
  name: or(text, ""),
  init: orNull(number),
  hidden: off,
  player: off,
  moved: optional(amount),
  dashed: optional(flag),
  lastMove: anything,
  legendaryUsed: optional(count),
});

export const combat = shape<Combat>({
  entries: listOf(fighter),
  turn: count,
  current: orNull(id),
  round: count,
  rolling: off,
});

export const pendingDamage = shape<PendingDamage>({
  id,
  amount: count,
  damageType: orNull(text),
  crit: off,
  attackerTokenId: orNull(id),
  targetTokenId: orNull(id),
});

export const hit = shape<Hit>({
  attackerTokenId: orNull(id),
  targetTokenId: id,
  kind: or(oneOf("melee", "ranged", "spell"), "melee"),
  miss: off,
  crit: off,
  amount: count,
  amountHidden: off,
  bloodied: off,
  defeated: off,
  concentrationDc: orNull(number),
});
