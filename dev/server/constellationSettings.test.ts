import { expect, test } from "vitest";
import { paint } from "./media/paint";
import { startWithFriends } from "./testing";

/** Ada owns "Pond", and Bo is in it. Cy is a friend of Ada's alone. */
async function startInPond() {
  const { server, ada, bo, ...rest } = await startWithFriends();
  const pond = server.createConstellation(ada, { name: "Pond", visibility: "invite" });
  const general = server.addNebula(pond, { name: "general" });
  server.addMember(pond, bo);
  return { ...rest, server, ada, bo, pond, general, path: `/constellations/${pond.id}` };
}

test("who runs it changes its face for everybody, and only what will do", async () => {
  const { server, ada, bo, general, openApp, path } = await startInPond();
  const [owner, member] = [await openApp(ada), await openApp(bo)];
  const answer = await owner.call(`PATCH ${path}`, {
    name: " Puddle ",
    rules: ["No nets ", " "],
    welcome: { preview: false },
  });
  expect(answer.constellation).toMatchObject({
    name: "Puddle",
    rules: ["No nets"],
    welcome: { screen: true, preview: false },
    visibility: "invite",
  });
  expect(await member.heardNames()).toEqual(["constellation:updated", "constellations:changed"]);
  for (const odd of [{ name: " " }, { accent: "teal" }, { tags: ["#Moths"] }, { color: null }])
    expect([odd, await owner.call(`PATCH ${path}`, odd)]).toEqual([odd, 400]);
  expect(await member.call(`PATCH ${path}`, { name: "Mine" })).toBe(403);

  await owner.call(`PATCH ${path}`, { forwarding: false });
  const secret = server.say(ada, general.chat, "The newts are armed");
  const chats = [server.directChat(ada, bo).id];
  expect(() => server.forward(bo, secret, chats)).toThrow("stays there");

  const picture = paint("pond");
  expect(await member.call(`PUT ${path}/banner`, picture)).toBe(403);
  await owner.call(`PUT ${path}/banner`, picture);
  const versionOf = async () =>
    (await member.call(`GET ${path}`)).constellation.bannerVersion as string | null;
  const shown = await member.send(`GET ${path}/banner/${await versionOf()}`);
  expect(Buffer.from(await shown.arrayBuffer()).equals(picture)).toBe(true);
  await owner.call(`DELETE ${path}/banner`);
  expect(await versionOf()).toBeNull();
});

test("a link lets in as many as it may, until it is off", async () => {
  const { server, ada, bo, cy, as, path, pond } = await startInPond();
  const [{ call }, dee] = [as(ada), server.addPerson({ username: "dee" })];
  const make = async (maxUses: number | null) =>
    (await call(`POST ${path}/links`, { lifetime: "1d", maxUses })).link;
  const join = async (person: typeof ada, { code }: { code: string }) => {
    const answer = await as(person).call(`POST /constellations/links/${code}/join`);
    return answer.constellation ? 200 : answer;
  };
  const [once, often] = [await make(1), await make(null)];
  // Who is in it already costs nothing.
  expect([await join(bo, once), await join(cy, once), await join(dee, once)]).toEqual([
    200, 200, 404,
  ]);
  expect((await call(`GET ${path}/links`)).links).toEqual([often]);
  server.makeInviteLink(ada, pond, { code: "pastpast", expiresAt: new Date(0).toISOString() });
  expect(await join(dee, { code: "pastpast" })).toBe(404);
  const turnOff = `DELETE ${path}/links/${often.id}`;
  expect([await call(turnOff), await call(turnOff), await join(dee, often)]).toEqual([
    null,
    404,
    404,
  ]);
});

test("friends are asked once, and its end takes every way in with it", async () => {
  const { ada, bo, cy, openApp, path, pond } = await startInPond();
  const [owner, member, friend] = [await openApp(ada), await openApp(bo), await openApp(cy)];
  const ask = () => owner.call(`POST ${path}/invites`, { userIds: [bo.id, cy.id] });
  expect([await ask(), await ask()]).toEqual([{ invited: 1 }, { invited: 0 }]);
  const invites = async () => (await friend.call("GET /constellations")).invites.length;
  expect(await invites()).toBe(1);

  expect(await member.call(`DELETE ${path}`, { name: "Pond" })).toBe(403);
  expect(await owner.call(`DELETE ${path}`, { name: "pond" })).toBe(400);
  await Promise.all([owner.heard(), member.heard()]);
  expect(await owner.call(`DELETE ${path}`, { name: "Pond" })).toBeNull();
  expect(await member.heard()).toEqual([
    ["constellation:removed", { constellationId: pond.id, reason: "deleted" }],
    ["constellations:changed", null],
  ]);
  expect([await owner.heard(), await invites(), await member.call(`GET ${path}`)]).toEqual([
    [],
    0,
    404,
  ]);
});
