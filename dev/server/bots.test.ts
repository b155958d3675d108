/*
 * Shows that a bot takes part without being counted as a person. Presses and commands come from Bo
 * through requests, and reach the bot's handlers only while it is online. The same press and run
 * are repeated in different circumstances, and the list heard tells whether the handler really
 * ran.
 */
import { expect, test } from "vitest";
import { startWithFriends } from "./testing";

test("a bot counts as nobody, and hears presses and commands while its server is there", async () => {
  const { server, ada, bo, as } = await startWithFriends();
  const pond = server.createConstellation(ada, { name: "Pond" });
  const general = server.addNebula(pond, { name: "general" });
  server.addMember(pond, bo);
  const bot = server.addBot(pond, "Newt Bot");
  const { id } = server.postWithButtons(
    bot,
    general,
    { body: "Feed the newts?", buttons: [{ id: "yes", label: "Yes", style: "primary" }] },
    (presser) => `Thank you, ${presser.displayName}.`,
  );
  const heard: string[] = [];
  server.offerCommands(pond, bot, [
    { name: "feed", description: "Feeds them", onRun: (_, __, text) => heard.push(text) },
  ]);

  const path = `/constellations/${pond.id}`;
  const { call } = as(bo);
  const press = () => call(`POST ${path}/messages/${id}/buttons/yes`);
  const run = () =>
    call(`POST ${path}/commands/run`, { nebulaId: general.id, input: "/Feed  all " });
  // Being offline is an ordinary answer and not an error.
  expect([await press(), await run()]).toEqual([{ delivered: false }, { delivered: false }]);
  server.goOnline(bot);
  expect(await press()).toEqual({ delivered: true, message: "Thank you, Bo." });
  // The command is found whatever its capitals, the spaces before the text go and the one after it
  // stays. One entry means that the earlier, undelivered run was not kept for later.
  expect([await run(), heard]).toEqual([{ delivered: true }, ["all "]]);
  // Bo owns the Bog, so the 404 is about the message, which belongs to another constellation.
  const bog = server.createConstellation(bo, { name: "Bog" });
  expect(await call(`POST /constellations/${bog.id}/messages/${id}/buttons/yes`)).toBe(404);
  server.timeOut(pond, bo);
  // A member in time-out is stopped before the handler: the count stays at 1.
  expect([await run(), heard.length]).toEqual([403, 1]);

  const { constellation } = await call(`GET ${path}`);
  // Ada and Bo; the bot would have made it three.
  expect(constellation.memberCount).toBe(2);
  expect(await call("GET /users/search?q=newt")).toEqual({ results: [] });
});
