/*
 * Links a player in a game to an account by a code shown there. The preview tells what a code
 * would do, and linking carries it out, replacing the player linked before.
 */
import { expect, test } from "vitest";
import { startWithFriends } from "./testing";

test("a code from a game works once, for members only, and replaces the earlier player", async () => {
  const { server, ada, bo, as } = await startWithFriends();
  const constellation = server.createConstellation(bo, { name: "Harbour Crew" });
  const codeFor = (playerName: string) =>
    server.showGameCode({ game: "redm", serverName: "Frontier", playerName, constellation });
  const { call } = as(ada);
  const link = (code: string) => call("POST /account/game-links", { code });

  const code = codeFor("Old Ada");
  const preview = { member: false, replaces: null, constellationName: "Harbour Crew" };
  expect(await call("POST /account/game-links/preview", { code })).toMatchObject({ preview });
  // The refusal does not use up the code: the same one works as soon as Ada is a member.
  expect(await link(code)).toBe(403);
  server.addMember(constellation, ada, "Deckhand");
  // The second use gets 400, as the first has spent it.
  expect([await link(code), await link(code)]).toEqual([{ serverName: "Frontier" }, 400]);

  const next = codeFor("Young Ada");
  expect(await call("POST /account/game-links/preview", { code: next })).toMatchObject({
    preview: { member: true, replaces: "Old Ada" },
  });
  await link(next);
  const { servers } = await call("GET /account/game-links");
  expect(servers).toMatchObject([{ playerName: "Young Ada", roles: ["Deckhand"] }]);
  // Bo owns the constellation, but the link is Ada's.
  expect(await as(bo).call(`DELETE /account/game-links/${servers[0].id}`)).toBe(404);
});
