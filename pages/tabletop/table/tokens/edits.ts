// What the cards of tokens change, each worked out from the newest token.
import type { TokenBar } from "../../../../bridge/records/tabletop/Token";
import { toggled } from "../../../foundation/toggled";
import type { TokenEdit } from "../../basics/actions/tokens";

const AURA = { radiusFt: 10, color: "#ffb347" };

/** An aura that has no colour yet is shown with this one. */
export const AURA_COLOR = AURA.color;

/** Null takes it away. */
export const putBar =
  (place: number, bar: TokenBar | null): TokenEdit =>
  ({ bars }) => ({ bars: bars.with(place, bar) });

export const changeBar =
  (place: number, changes: Partial<TokenBar>): TokenEdit =>
  ({ bars }) => {
    const bar = bars[place];
    return bar ? { bars: bars.with(place, { ...bar, ...changes }) } : null;
  };

export const setCondition =
  (condition: string, isOn: boolean): TokenEdit =>
  ({ conditions }) => ({ conditions: toggled(conditions, condition, isOn) });

function timersWith(old: Record<string, number> = {}, condition: string, rounds: number) {
  const { [condition]: _, ...others } = old;
  return { conditionTimers: rounds > 0 ? { ...others, [condition]: rounds } : others };
}

/** 0 rounds are until it is removed. One that has come off meanwhile gets no timer. */
export const setRounds =
  (condition: string, rounds: number): TokenEdit =>
  ({ conditions, conditionTimers }) =>
    conditions.includes(condition) ? timersWith(conditionTimers, condition, rounds) : null;

export const addCondition =
  (condition: string, rounds: number): TokenEdit =>
  ({ conditions, conditionTimers }) => ({
    conditions: conditions.includes(condition) ? conditions : [...conditions, condition],
    ...timersWith(conditionTimers, condition, rounds),
  });

export const setAuraRadius =
  (radiusFt: number): TokenEdit =>
  ({ aura }) => ({ aura: radiusFt > 0 ? { ...AURA, ...aura, radiusFt } : null });

export const setAuraColor =
  (color: string): TokenEdit =>
  ({ aura }) => ({ aura: { radiusFt: aura?.radiusFt || AURA.radiusFt, color } });

export const setController =
  (userId: string, isOne: boolean): TokenEdit =>
  ({ controlledBy }) => ({ controlledBy: toggled(controlledBy, userId, isOne) });
