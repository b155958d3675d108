import { expect, test } from "vitest";
import type { ConstellationDetail } from "../../bridge/records/constellations/ConstellationDetail";
import type { Message } from "../../bridge/records/Message";
import { CONSTELLATION_TEMPLATES } from "../../pages/constellations/home/joining/templates";
import { startWithFriends } from "./testing";
import type { Person } from "./world/people";

/**
 * Ada owns "Pond". Bo keeps it in order, Cy is a plain member, and Dee is not in it. It has "general",
 * "rules", where only the staff may write, "den" for Bo's role, and the voice nebula "Reeds".
 */
async function startInPond() {
  const { server, ada, bo, cy, ...rest } = await startWithFriends();
  const dee = server.addPerson({ username: "dee" });
  const pond = server.createConstellation(ada, { name: "Pond" });
  const keeper = server.addRole(pond, {
    name: "Keeper",
    permissions: ["deleteMessages", "manageNebulas", "mentionEveryone"],
  });
  server.addRole(pond, { name: "Frog", mentionable: true });
  server.addMember(pond, bo, "Keeper");
  server.addMember(pond, cy, "Frog");
  const add = (name: string, more = {}) => server.addNebula(pond, { name, ...more });
  const nebulas = {
    general: add("general"),
    rules: add("rules", { readOnly: true }),
    den: add("den", { visibility: "roles", roleIds: [keeper.id] }),
    reeds: add("Reeds", { kind: "voice" }),
  };
  return { ...rest, ...nebulas, server, ada, bo, cy, dee, pond, keeper };
}

const namesOf = ({ constellation }: { constellation: { nebulas: { name: string }[] } }) =>
  constellation.nebulas.map(({ name }) => name);

test("who may see, write, delete, pin and arrange is asked of everybody", async () => {
  const { server, ada, bo, cy, dee, pond, general, rules, den, as } = await startInPond();
  const path = `/constellations/${pond.id}`;
  const byOwner = server.say(ada, general.chat, "Be kind");
  const byMember = server.say(cy, general.chat, "Croak");
  const nebulas = pond.nebulas.map(({ id }) => ({ id, categoryId: null })).reverse();

  async function rightsOf(person: Person) {
    const { call } = as(person);
    const say = async ({ chat }: typeof general) => {
      const answer = await call(`POST /conversations/${chat.id}/messages`, { body: "Hello" });
      return answer.message ? 200 : answer;
    };
    const remove = async ({ id }: typeof byOwner) => {
      const answer = await call(`DELETE /conversations/${general.chat.id}/messages/${id}`);
      return answer.message ? 200 : answer;
    };
    const pins = await call(`GET /conversations/${general.chat.id}/pins`);
    const detail = await call(`GET ${path}`);
    const layout = await call(`PUT ${path}/layout`, { categories: [], nebulas });
    return {
      sees: detail.constellation ? namesOf(detail) : detail,
      says: [await say(general), await say(rules), await say(den)],
      deletes: [await remove(byOwner), await remove(byMember)],
      pins: pins.canPin ?? pins,
      arranges: layout.constellation ? namesOf(layout) : layout,
    };
  }

  expect(await rightsOf(dee)).toEqual({
    sees: 404,
    says: [404, 404, 404],
    deletes: [404, 404],
    pins: 404,
    arranges: 404,
  });
  server.addMember(pond, dee);
  expect(await rightsOf(dee)).toEqual({
    sees: ["general", "rules", "Reeds"],
    says: [200, 403, 404],
    deletes: [403, 403],
    pins: false,
    arranges: 403,
  });
  expect(await rightsOf(bo)).toEqual({
    sees: ["general", "rules", "den", "Reeds"],
    says: [200, 200, 200],
    deletes: [403, 200],
    pins: true,
    arranges: ["general", "rules", "den", "Reeds"],
  });
  const { call } = as(ada);
  expect(pond.nebulas.map(({ position }) => position)).toEqual([3, 2, 1, 0]);
  for (const odd of [nebulas.slice(1), [...nebulas.slice(1), nebulas[1]]])
    expect(await call(`PUT ${path}/layout`, { categories: [], nebulas: odd })).toBe(400);
});

test("a nebula's chat goes by the routes of chats, and stands in no list, search or year", async () => {
  const { server, ada, bo, cy, general, den, openApp } = await startInPond();
  const [here, elsewhere] = [await openApp(cy), await openApp(cy)];
  const chat = `/conversations/${general.chat.id}`;
  const friends = server.directChat(ada, cy);
  const first = server.say(ada, general.chat, "The newts are awake");
  server.say(cy, general.chat, "So am I");
  server.say(ada, general.chat, "Good");
  const titles = (targets: { title: string }[]) => targets.map(({ title }) => title);

  const { conversations } = await here.call("GET /conversations");
  expect(conversations.map(({ id }: { id: string }) => id)).toEqual([friends.id]);
  const search = "GET /conversations/messages/search?q=newts";
  expect((await here.call(search)).results).toEqual([]);
  expect((await here.call(`${search}&chat=${general.chat.id}`)).results).toHaveLength(1);
  expect((await here.call("GET /social/year")).messagesSent).toBe(0);
  expect(titles((await here.call("GET /conversations/forward-targets")).targets)).toEqual([
    "general",
    "Ada",
  ]);
  const forwarded = server.forward(cy, first, [friends.id, general.chat.id, den.chat.id]);
  expect([forwarded.sent, forwarded.failed]).toMatchObject([{ length: 2 }, { length: 1 }]);
  for (const line of [`PATCH ${chat}`, `PUT ${chat}/pin`, `PUT ${chat}/close`, "POST /calls"]) {
    const body = { name: "Mine", conversationId: general.chat.id, video: false };
    expect([400, 403], line).toContain(await here.call(line, body));
  }

  await Promise.all([here.heard(), elsewhere.heard()]);
  const unread = () => here.call("GET /constellations/news").then(({ news }) => news.length);
  const mine = ["constellation:updated", "constellations:changed"];
  for (const [line, body, told, count] of [
    [`POST ${chat}/unread`, { messageId: first.id }, ["conversation:unread", ...mine], 1],
    [`POST ${chat}/read`, {}, ["conversation:unread", ...mine], 0],
    [`PUT ${chat}/mute`, { duration: "1h" }, mine, 0],
    [`POST ${chat}/unread`, { messageId: first.id }, ["conversation:unread", ...mine], 1],
    [`POST ${chat}/clear`, {}, ["conversation:cleared", ...mine], 0],
  ] as const) {
    await here.call(`${line}`, body);
    expect([line, await elsewhere.heardNames(), await unread()]).toEqual([line, told, count]);
  }
  expect(server.conversationOf(general.chat, bo).unreadCount).toBeGreaterThan(0);
});

test("a message calls on those whom it may, and tells each as much as they want to know", async () => {
  const { server, ada, bo, cy, dee, pond, general, den, openApp } = await startInPond();
  server.addMember(pond, dee);
  const apps = [await openApp(bo), await openApp(cy), await openApp(dee)] as const;
  const notify = `/constellations/${pond.id}/nebulas/${general.id}/notify`;
  await apps[2].call(`PUT ${notify}`, { level: "mentions" });
  server.muteChat(cy, general.chat, "forever");

  async function alertsAfter(sender: Person, body: string, { chat } = general) {
    await Promise.all(apps.map(({ heard }) => heard()));
    const { mentionEveryone, mentionRoles } = server.say(sender, chat, body);
    const alerts = apps.map(async ({ heard }) => {
      const news = (await heard()).find(([name]) => name === "constellation:activity");
      return news ? news[1].alert : "untold";
    });
    return [mentionEveryone, mentionRoles?.length, ...(await Promise.all(alerts))];
  }

  expect(await alertsAfter(ada, "Hello")).toEqual([false, 0, "message", null, null]);
  expect(await alertsAfter(ada, "@everyone!")).toEqual([true, 0, "mention", "mention", "mention"]);
  expect(await alertsAfter(ada, "@frog, @dee")).toEqual([
    false,
    1,
    "message",
    "mention",
    "mention",
  ]);
  expect(await alertsAfter(dee, "@here @Keeper")).toEqual([false, 0, "message", null, null]);
  expect(await alertsAfter(dee, "(@Frog)")).toEqual([false, 1, "message", "mention", null]);
  expect(await alertsAfter(ada, "@everyone", den)).toEqual([
    true,
    0,
    "mention",
    "untold",
    "untold",
  ]);
  const [{ unreadCount, mentionCount }] = (await apps[1].call("GET /constellations"))
    .constellations;
  expect([unreadCount, mentionCount]).toEqual([5, 3]);
});

test("what I am told of follows my settings of the constellation and of its nebulas", async () => {
  const { server, ada, bo, cy, pond, general, openApp } = await startInPond();
  const app = await openApp(cy);
  const path = `/constellations/${pond.id}`;
  const aside = server.addNebula(pond, { name: "aside" });
  const trail = server.startTrail(ada, pond, general, server.say(ada, general.chat, "Whose egg?"));
  async function alertOf(say: () => unknown) {
    await app.heard();
    say();
    const news = (await app.heard()).find(([name]) => name === "constellation:activity");
    return news?.[1].alert;
  }
  const alerts = async () => [
    await alertOf(() => server.say(ada, general.chat, "Hello")),
    await alertOf(() => server.say(ada, aside.chat, "Hello")),
    await alertOf(() => server.say(ada, general.chat, "@everyone")),
    await alertOf(() => server.say(ada, general.chat, "@frog")),
    await alertOf(() => server.say(ada, general.chat, "@cy")),
    await alertOf(() => server.answerIn(bo, trail, "Mine")),
  ];
  const set = (change: object, where = "") => app.call(`PUT ${path}${where}/notify`, change);

  expect(await alerts()).toEqual(["message", "message", "mention", "mention", "mention", null]);
  server.followThread(cy, trail);
  expect((await alerts()).at(-1)).toBe("message");
  await set({ followAlerts: false });
  await set({ ignoreRoles: true });
  expect(await alerts()).toEqual(["message", "message", "mention", "message", "mention", null]);
  await set({ level: "mentions" });
  await set({ ignoreEveryone: true });
  await set({ level: "all" }, `/nebulas/${aside.id}`);
  expect(await alerts()).toEqual([null, "message", null, null, "mention", null]);
  await set({ mute: "8h" });
  expect(await alerts()).toEqual([null, null, null, null, "mention", null]);
  await set({ level: "none" });
  expect((await alerts()).at(-2)).toBe(null);
  expect(await set({ mute: "2h" })).toBe(400);
});

test("who loses a nebula loses its voice too, and only those who see it hear of that", async () => {
  const { server, ada, bo, cy, dee, pond, keeper, reeds, openApp } = await startInPond();
  server.addMember(pond, dee);
  const puddle = server.createConstellation(bo, { name: "Puddle" });
  const app = await openApp(bo);
  const call = server.joinVoice(ada, pond, reeds);
  const people = () => server.callIn(reeds).parts.size;
  const voiceHeard = async () =>
    (await app.heard()).flatMap(([name, { voice }]) =>
      name === "constellation:voice" ? voice : [],
    );
  for (const person of [bo, cy, dee]) server.joinVoice(person, pond, reeds);

  const sharing = { callId: call.id, sharing: true };
  expect(await app.call(`POST /constellations/${puddle.id}/voice/sharing`, sharing)).toBe(404);
  await app.call(`POST /constellations/${pond.id}/voice/sharing`, sharing);
  server.muteInVoice(reeds, cy);
  expect((await voiceHeard()).at(-1)).toMatchObject({
    userIds: [ada.id, bo.id, cy.id, dee.id],
    live: true,
    sharing: [bo.id],
    muted: [cy.id],
  });

  server.timeOut(pond, cy);
  expect(people()).toBe(3);
  expect(() => server.joinVoice(cy, pond, reeds)).toThrow("timed out");
  expect(() => server.say(cy, reeds.chat, "Hey")).toThrow("can't send");
  server.timeOut(pond, cy, 0);
  server.joinVoice(cy, pond, reeds);
  server.changeNebula(pond, reeds, { visibility: "roles", roleIds: [keeper.id] });
  expect(people()).toBe(2);

  const outside = await openApp(cy);
  server.leaveCall(bo, call);
  server.dropMember(pond, cy, "banned", "Spam");
  expect(await outside.heard()).toEqual([
    ["constellations:changed", null],
    ["constellation:removed", { constellationId: pond.id, reason: "banned", banReason: "Spam" }],
  ]);
  expect(await outside.call(`POST /constellations/${pond.id}/join`, {})).toBe(403);
  const later = new Date(Date.now() + 60_000).toISOString();
  server.schedule(ada, reeds.chat, "Too late", later);
  server.removeNebula(pond, reeds);
  expect(call.status).toBe("ended");
  server.hurry();
  expect(reeds.chat.messages).toEqual([]);
});

test("a crowd is listed as far as it is online, and takes no time from the clock", async () => {
  const { server, ada, as } = await startWithFriends();
  const square = server.createConstellation(ada, { name: "Square" });
  const people = server.addPeople(1001);
  const nebulas = ["one", "two", "three"].map((name) => server.addNebula(square, { name }));
  server.addMember(square, people);
  const { constellation } = await as(ada).call(`GET /constellations/${square.id}`);
  expect(constellation).toMatchObject({ memberCount: 1002, membersPartial: true });
  expect(constellation.members).toHaveLength(334);
  const [{ chat }] = nebulas as [(typeof nebulas)[number]];
  const aheadMs = Date.parse(server.say(ada, chat, "Hello, all").createdAt) - Date.now();
  expect(aheadMs).toBeLessThan(1000);
});

test("a live stage keeps its listeners quiet, and Discord's people stand beside ours", async () => {
  const { server, ada, cy, pond, reeds, openApp } = await startInPond();
  const hall = server.addNebula(pond, { name: "Hall", kind: "stage" });
  server.addBridgeBot(ada, pond, { channels: [{ id: "77", name: "pond", voice: true }] });
  server.pairChannel(ada, pond, { discordChannelId: "77", nebulaId: reeds.id });
  const app = await openApp(cy);
  const about = { topic: "Frogs" };
  expect(() => server.startStage(cy, pond, hall, about)).toThrow("can't do that");
  const stage = server.startStage(ada, pond, hall, about);
  const people = [{ name: "Gil", avatar: null }];
  server.joinDiscordVoice(pond, "pond", people);
  const discord = { channelName: "pond", people };
  expect(await app.heard()).toMatchObject([
    ["stage:updated", { nebulaId: hall.id, stage: { topic: "Frogs" } }],
    ["constellation:voice", { voice: { nebulaId: reeds.id, callId: null, discord } }],
  ]);
  const { constellation } = await app.call(`GET /constellations/${pond.id}`);
  expect(constellation).toMatchObject({ stages: [{ topic: "Frogs" }], voice: [{ discord }] });

  const say = () =>
    app.call(`POST /conversations/${hall.chat.id}/messages`, { body: "Hear, hear" });
  expect(await say()).toBe(403);
  server.endStage(ada, stage);
  expect(await say()).toMatchObject({ message: { body: "Hear, hear" } });
});

test.each(CONSTELLATION_TEMPLATES)("what $name shows is what one gets", async (template) => {
  const { as, ada, bo } = await startWithFriends();
  const wish = { name: "Moths", visibility: "public", type: null, tags: [], description: null };
  const answer = await as(ada).call("POST /constellations", { ...wish, template: template.id });
  const made: ConstellationDetail = answer.constellation;
  const gateOf = (roleIds: string[]) =>
    made.roles.filter(({ id }) => roleIds.includes(id)).map(({ name }) => name);
  const custom = made.roles.filter(({ kind }) => kind === "custom");
  expect({
    accent: made.accent,
    rules: made.rules,
    roles: custom.map(({ name, color, selfAssign }) => ({ name, color, selfAssign })),
    categories: made.categories.map(({ id, name }) => ({
      name,
      nebulas: made.nebulas
        .filter(({ categoryId }) => categoryId === id)
        .map(({ name, kind, topic, roleIds }) => ({
          ...{ name, kind, topic: topic ?? undefined },
          only: roleIds.length > 0 ? gateOf(roleIds) : undefined,
        })),
    })),
  }).toEqual({
    accent: template.accent,
    rules: template.rules,
    roles: template.roles,
    categories: template.categories,
  });

  const { call } = as(bo);
  await call(`POST /constellations/${made.id}/join`, {});
  const open = template.categories.flatMap(({ nebulas }) => nebulas.filter(({ only }) => !only));
  expect(namesOf(await call(`GET /constellations/${made.id}`))).toEqual(
    open.map(({ name }) => name),
  );
});

test("a search finds what its person may see, in trails too, by all its filters and page by page", async () => {
  const { server, ada, bo, cy, pond, general, den, as } = await startInPond();
  const first = server.say(ada, general.chat, "The newts are back");
  const trail = server.startTrail(bo, pond, general, first);
  server.answerIn(ada, trail, "Newts, at https://ponds.example", true);
  server.say(bo, den.chat, "No newts in the den");
  const find = async (person: Person, query: string) => {
    const answer = await as(person).call(`GET /constellations/${pond.id}/search?${query}`);
    return answer.results?.map(({ message }: { message: Message }) => message.body) ?? answer;
  };
  const link = "Newts, at https://ponds.example";
  expect([
    await find(cy, "q=newts"),
    await find(bo, "q=newts+the"),
    await find(cy, `q=newts&has=link&from=${ada.id}`),
    await find(cy, `q=newts&before=${first.createdAt}`),
    await find(cy, `in=${den.id}`),
    await find(cy, `before=${first.createdAt}`),
  ]).toEqual([
    [link, "The newts are back"],
    ["No newts in the den", "The newts are back"],
    [link],
    [],
    [],
    400,
  ]);
  for (let count = 1; count <= 26; count++) server.say(cy, general.chat, `Frog ${count}`);
  const page = await as(cy).call(`GET /constellations/${pond.id}/search?q=frog`);
  const cursor = page.results.at(-1).message.id;
  expect(await find(cy, `q=frog&cursor=${cursor}`)).toEqual(["Frog 1"]);
});
