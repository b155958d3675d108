/*
 * Checks what a player and a game master may each change on a token, and what the server makes of
 * it. In the first two tests Ada and Bo send the same PATCH line, and the outcome is read from the
 * server's own token, since an answer to Bo leaves out what he may not see. The last test is about
 * the answer itself.
 */
import { expect, test } from "vitest";
import { startWithFriends } from "./testing";

const bar = (value: number, show: "all" | "owner" | "gm") => ({
  value,
  max: 10,
  color: "#57c27a",
  show,
});

/** Ada runs the table, and Bo plays the one token on it. */
async function sitDown() {
  const { server, ada, bo, openApp } = await startWithFriends();
  const token = {
    x: 0,
    y: 0,
    controlledBy: [bo.id],
    bars: [bar(8, "owner"), bar(4, "gm"), bar(6, "all")],
  };
  const chat = server.createGroup(ada, [bo]);
  const { scene } = server.makeCampaign(ada, chat, { tokens: [token] });
  const [id] = scene?.tokens.keys() ?? [];
  const [hers, his] = [await openApp(ada), await openApp(bo)];
  const path = `PATCH /campfire/tokens/${id}`;
  return {
    change: (body: object) => hers.call(path, body),
    play: (body: object) => his.call(path, body),
    kept: () => scene?.tokens.get(id ?? ""),
  };
}

test("a player changes the numbers that they see, and harms no bar that they don't", async () => {
  const { change, play, kept } = await sitDown();
  // Bo's view has null where the game master's bar is, so null from him must not erase it. Of the
  // third bar his 5 counts, while his 99 and "gm" are dropped.
  const seen = [bar(3, "owner"), null, { ...bar(5, "all"), max: 99, show: "gm" }];
  expect(await play({ bars: seen })).toMatchObject({ bars: [{ value: 3 }, null, { value: 5 }] });
  expect(kept()?.bars).toEqual([bar(3, "owner"), bar(4, "gm"), bar(5, "all")]);
  await play({ bars: [bar(3, "owner"), null, null] });
  expect(kept()?.bars[2]).toEqual(bar(5, "all"));
  // The same body from Ada does clear both bars.
  await change({ bars: [bar(3, "owner"), null, null] });
  expect(kept()?.bars).toEqual([bar(3, "owner"), null, null]);
});

test("only what a token suffers from is timed, by its game master", async () => {
  const { change, play, kept } = await sitDown();
  // `charmed` is not among the conditions sent along, so its timer is not kept.
  const conditionTimers = { prone: 2, stunned: 3, charmed: 1 };
  await change({ conditions: ["prone", "stunned"], conditionTimers });
  expect(kept()?.conditionTimers).toEqual({ prone: 2, stunned: 3 });
  // Losing `prone` ends its timer, and getting it back does not restore the 2 rounds.
  await play({ conditions: ["stunned"] });
  await play({ conditions: ["stunned", "prone"] });
  expect(kept()?.conditionTimers).toEqual({ stunned: 3 });
  expect(await play({ conditionTimers: {} })).toBe(403);
  for (const rounds of [0, 101, 1.5])
    expect(await change({ conditionTimers: { prone: rounds } })).toBe(400);
});

test("a character has no more hit points than it can have, also in the answer", async () => {
  const { server, ada, bo, as } = await startWithFriends();
  const campaign = server.makeCampaign(ada, server.createGroup(ada, [bo]));
  const sheet = { hp: { max: 9 } };
  const { id: characterId } = server.addCharacter(campaign, { name: "Pim", owner: bo, sheet });
  const { id } = server.placeToken(ada, campaign.scene?.id ?? "", { characterId, x: 0, y: 0 });
  // The sheet's 9 overrides both the 12 and the bar's own maximum of 10.
  const answer = await as(bo).call(`PATCH /campfire/tokens/${id}`, {
    bars: [bar(12, "all"), null, null],
  });
  expect(answer).toMatchObject({ bars: [{ value: 9, max: 9 }, null, null] });
});
