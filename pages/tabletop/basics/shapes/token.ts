import { isRecord } from "../../../../bridge/checks";
import { TOKEN_LAYERS, type Token, type TokenBar } from "../../../../bridge/records/tabletop/Token";
import {
  amount,
  flag,
  id,
  listOf,
  mapOf,
  number,
  oneOf,
  optional,
  or,
  orNull,
  shape,
  text,
  timeOrLongAgo,
  uuid,
  when,
} from "../../../../bridge/shape";
import { isColor } from "../../rules/map";

const GREEN = "#57c27a";
const AMBER = "#ffb347";
const CELLS_MAX = 20;

const cells = or(
  when<number>(
    (value) => Number.isInteger(value) && Number(value) >= 1 && Number(value) <= CELLS_MAX,
  ),
  1,
);
const colorOr = (usual: string) => or(when<string>(isColor), usual);

const tokenBar = shape<TokenBar>({
  value: orNull(number),
  max: orNull(number),
  color: colorOr(GREEN),
  show: or(oneOf("all", "owner", "gm"), "all"),
  state: optional(oneOf("healthy", "bloodied", "defeated")),
});

const threeBars = (value: unknown) =>
  [0, 1, 2].map((place) => orNull(tokenBar)(Array.isArray(value) ? value[place] : null));

const timers = mapOf(amount);

export const token = shape<Token>({
  id: uuid,
  sceneId: uuid,
  layer: or(oneOf(...TOKEN_LAYERS), "tokens"),
  characterId: orNull(id),
  name: or(text, ""),
  imageFileId: orNull(uuid),
  x: number,
  y: number,
  w: cells,
  h: cells,
  rotation: or(number, 0),
  bars: threeBars,
  conditions: listOf(text),
  conditionTimers: (value) => (isRecord(value) ? timers(value) : undefined),
  aura: orNull(shape({ radiusFt: amount, color: colorOr(AMBER) })),
  showName: or(flag, false),
  controlledBy: listOf(id),
  z: or(number, 0),
  elevation: optional(number),
  locked: optional(flag),
  updatedAt: timeOrLongAgo,
});
