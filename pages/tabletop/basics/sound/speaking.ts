// Whose tokens glow, since they talk in the call.
import { useMemo } from "react";
import { create } from "zustand";
import { useShallow } from "zustand/react/shallow";
import type { TableState } from "../../../../bridge/records/tabletop/TableState";
import type { CallState } from "../../../calls/basics/records";
import { isSpeaking } from "../../../calls/basics/rules";
import { useCalls } from "../../../calls/basics/store";
import { readMark, writeMark } from "../../../foundation/storage";
import { useCf } from "../cf";

const GLOW_KEY = "campfire.speakingGlow";

/** Whether I want to see it. */
export const useSpeakingGlow = create(() => readMark(GLOW_KEY) !== "off");

export function setSpeakingGlow(isOn: boolean): void {
  writeMark(GLOW_KEY, isOn ? "on" : "off");
  useSpeakingGlow.setState(isOn, true);
}

type Pieces = Pick<TableState, "tokens" | "characters">;

/** A player's character speaks as its owner does, and any token as those who may move it. */
function speakingTokens({ tokens, characters }: Pieces, calls: CallState): string[] {
  const speaks = (userId: string) => isSpeaking(calls, userId);
  const heroes = characters
    .filter(({ kind, ownerId }) => kind === "pc" && ownerId !== null && speaks(ownerId))
    .map(({ id }) => id);
  return tokens
    .filter(
      ({ characterId, controlledBy }) =>
        controlledBy.some(speaks) || (characterId !== null && heroes.includes(characterId)),
    )
    .map(({ id }) => id);
}

/** The same set for as long as the same tokens are in it: people begin and stop all the time. */
export function useSpeakingTokens(): ReadonlySet<string> {
  const isOn = useSpeakingGlow();
  const tokens = useCf(({ t }) => t.tokens);
  const characters = useCf(({ t }) => t.characters);
  const speaking = useCalls(
    useShallow((calls) =>
      isOn && calls.room ? speakingTokens({ tokens, characters }, calls) : [],
    ),
  );
  return useMemo(() => new Set(speaking), [speaking]);
}
