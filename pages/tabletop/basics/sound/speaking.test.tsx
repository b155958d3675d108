/*
 * Renders the hook at a table with four tokens and records the set that each render gets. Speech
 * is played by flags on made-up participants of a call, and the last recorded set tells whose
 * tokens glow.
 */
import { act } from "@testing-library/react";
import { expect, test } from "vitest";
import { signIn } from "../../../../tests/pages/signIn";
import { openAtTable } from "../../../../tests/pages/tabletop";
import { aFriend } from "../../../../tests/records";
import { aCharacter, aTable, aToken, idOf } from "../../../../tests/tabletopRecords";
import { countTick, useCalls } from "../../../calls/basics/store";
import { setSpeakingGlow, useSpeakingTokens } from "./speaking";

const FRIEND = aFriend().id;

const sets: ReadonlySet<string>[] = [];

function Glow() {
  sets.push(useSpeakingTokens());
  return null;
}

test("the tokens of whoever speaks glow, and the set is new only when they are others", async () => {
  signIn();
  const [mine, npc, wolf, rat] = [1, 2, 3, 4].map(idOf);
  const characters = [
    aCharacter({ id: idOf(11) }),
    aCharacter({ id: idOf(12), kind: "npc", ownerId: FRIEND }),
  ];
  const tokens = [
    aToken({ id: mine, characterId: idOf(11) }),
    aToken({ id: npc, characterId: idOf(12) }),
    aToken({ id: wolf, controlledBy: [FRIEND] }),
    aToken({ id: rat }),
  ];
  const { cf } = await openAtTable(<Glow />, aTable({ characters, tokens }));
  const me = { isSpeaking: false };
  const friend = { isSpeaking: false };
  const stranger = { isSpeaking: false };
  const remoteParticipants = new Map([
    [FRIEND, friend],
    [idOf(9), stranger],
  ]);
  const speak = (...people: (typeof me)[]) =>
    act(() => {
      // The flags change in place, which the store can't notice by itself; the tick after them has
      // it look again.
      for (const each of [me, friend, stranger]) each.isSpeaking = people.includes(each);
      countTick();
    });
  const glowing = () => [...(sets.at(-1) ?? [])];

  // Without a room the hook gives an empty set, whoever speaks.
  act(() => useCalls.setState({ room: { localParticipant: me, remoteParticipants } as never }));
  speak(me);
  expect(glowing()).toEqual([mine]);
  speak(me, friend);
  expect(glowing()).toEqual([mine, wolf]);
  const before = sets.at(-1);
  speak(me, friend, stranger);
  // A new array of the same tokens makes the hook work out the ids again. They are equal, so the
  // set must be the very same object.
  act(() => cf.setState(({ t }) => ({ t: { ...t, tokens: [...t.tokens] } })));
  expect(sets.at(-1)).toBe(before);
  act(() => setSpeakingGlow(false));
  expect(glowing()).toEqual([]);
  act(() => setSpeakingGlow(true));
  speak();
  expect(glowing()).toEqual([]);
});
