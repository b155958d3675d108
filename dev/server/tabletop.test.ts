/*
 * Plays a shared map with a game master and two players, and checks what each of the three gets to
 * know and may do. `sitDown` sets the stage with a hidden trap, a goblin in the light and Bo's
 * token in the fog. Tests then act by the server's controls or by HTTP and read the result in two
 * ways: `table` fetches a person's state, while `heard` collects the events that one act sends to
 * their sockets. Because `heard` empties what came before, its calls must follow one another and
 * not overlap.
 */
import { expect, test } from "vitest";
import type { CampaignSettings } from "../../bridge/records/tabletop/Campaign";
import type { TableState } from "../../bridge/records/tabletop/TableState";
import { paint } from "./media/paint";
import { startWithFriends } from "./testing";
import type { Person } from "./world/people";
import type { RollWishes } from "./world/tabletop/rolling";

const rect = (x: number, y: number, side: number) => ({
  kind: "rect" as const,
  points: [
    [x, y],
    [x + side, y + side],
  ] as [number, number][],
});

/**
 * Lies past the revealed square, which ends at 500 on both axes. One coordinate of 700 is enough
 * to put a token in the fog, as with the goblin at 700, 70.
 */
const FOGGED = 700;

/** Ada runs a table for Bo and Cy. Of its map only the upper left corner is out of the fog. */
async function sitDown(settings: CampaignSettings = {}) {
  const friends = await startWithFriends();
  const { server, ada, bo, cy, openApp } = friends;
  const chat = server.createGroup(ada, [bo, cy]);
  const campaign = server.makeCampaign(ada, chat, {
    scene: {
      fog: { enabled: true, revealed: [{ ...rect(0, 0, 500), id: "lit", mode: "reveal" }] },
    },
    tokens: [
      { name: "Trap", x: 0, y: 0, layer: "gm" },
      { name: "Goblin", x: 70, y: 70 },
      { name: "Bo", x: FOGGED, y: FOGGED, controlledBy: [bo.id] },
    ],
  });
  server.changeCampaign(ada, campaign, { settings });
  const scene = campaign.scene ?? server.addScene(campaign);
  const [trap = "", goblin = "", hero = ""] = scene.tokens.keys();
  const apps = { ada: await openApp(ada), bo: await openApp(bo), cy: await openApp(cy) };
  const path = `/campfire/campaigns/${campaign.id}`;

  const table = (who: keyof typeof apps): Promise<TableState> => apps[who].call(`GET ${path}`);
  const news = async (app: (typeof apps)["ada"]) =>
    (await app.heard()).filter(([name]) => name.startsWith("campfire:"));
  const allNews = async () =>
    [await news(apps.ada), await news(apps.bo), await news(apps.cy)] as const;
  /** What each of the three hears of it, without the group's own news. */
  async function heard(act: () => unknown) {
    // Whatever earlier steps sent is thrown away first, so that the result belongs to `act` alone.
    await allNews();
    await act();
    return allNews();
  }
  return { ...friends, chat, campaign, scene, apps, path, table, heard, trap, goblin, hero };
}

test("each hears what they may know, and finds no gap where there was more", async () => {
  const stage = await sitDown();
  const { server, ada, bo, cy, campaign, scene, heard, table, trap, goblin, hero } = stage;
  const roll = (who: Person, wishes: RollWishes) => server.roll(who, campaign, "1d20", wishes);
  const first = [await table("ada"), await table("bo"), await table("cy")];
  /** What Ada, Bo and Cy hear: a token that comes or changes, one that goes, a roll, the fog, or nothing. */
  const steps: [what: string, act: () => unknown, heard: string][] = [
    ["what is hidden moves", () => server.changeToken(ada, trap, { x: 70 }), "u--"],
    ["it is shown", () => server.changeToken(ada, trap, { layer: "tokens" }), "uuu"],
    ["it is hidden again", () => server.changeToken(ada, trap, { layer: "gm" }), "udd"],
    ["Bo goes on in the fog", () => server.changeToken(bo, hero, { x: 770 }), "uu-"],
    ["Bo comes out of it", () => server.changeToken(bo, hero, { x: 0, y: 0 }), "uuu"],
    ["a goblin goes into it", () => server.changeToken(ada, goblin, { x: FOGGED }), "udd"],
    ["is dragged through the light", () => server.dragToken(ada, goblin, 70, 70), "uuu"],
    ["and back into the fog", () => server.dragToken(ada, goblin, FOGGED, 70), "udd"],
    ["Ada rolls in secret", () => roll(ada, { visibility: "gm" }), "r--"],
    ["so does Bo", () => roll(bo, { visibility: "gm" }), "rr-"],
    ["he whispers", () => roll(bo, { visibility: "whisper", whisperTo: [cy.id] }), "-rr"],
    ["the fog lifts", () => server.drawFog(ada, scene, { op: "revealAll" }), "fff"],
  ];
  const seqs: unknown[][] = [[], [], []];
  for (const [what, act, expected] of steps) {
    const news = await heard(act);
    for (const [at, events] of news.entries()) seqs[at]?.push(...events.map(([, { seq }]) => seq));
    // An event is reduced to the first letter of its op, or of its name after the prefix if it has
    // none: a delete becomes d.
    const signOf = ([name, { op }]: [string, Record<string, unknown>]) =>
      String(op ?? name.replace("campfire:", "")).charAt(0);
    // One group of signs per person, in the order Ada, Bo, Cy: "udd" is an update for Ada and a
    // delete for the other two. A second event for anyone would lengthen the string and fail the
    // step.
    const signs = news.map((events) => events.map(signOf).join("") || "-").join("");
    expect([what, signs]).toEqual([what, expected]);
  }
  // Numbers run on by one for each person separately. The twelve steps give Ada 11 events, Bo 10
  // and Cy 8; with one count for the whole table, Cy's numbers would show gaps where something was
  // kept hidden.
  for (const [at, heardBy] of seqs.entries())
    expect(heardBy).toEqual(heardBy.map((_, count) => (first[at]?.seq ?? 0) + count + 1));
  // A freshly fetched state stands at the last event heard, so an app can go on from it.
  expect((await table("cy")).seq).toBe(seqs[2]?.at(-1));
});

test("a live move is kept nowhere, also when it comes after the move itself", async () => {
  const { server, ada, bo, heard, table, goblin, hero } = await sitDown();
  server.changeToken(bo, hero, { x: 140, y: 0 });
  const news = await heard(() => server.dragToken(bo, hero, 70, 0));
  for (const events of news)
    expect(events).toMatchObject([["campfire:token", { token: { x: 70 } }]]);
  expect((await table("cy")).tokens.find(({ id }) => id === hero)?.x).toBe(140);

  // Dragged back into the fog, it is gone for those who were shown it on the way.
  server.changeToken(ada, goblin, { x: FOGGED, y: FOGGED });
  // The stored place stays in the fog, but the drag shows the goblin to Cy. The next change goes
  // from fog to fog, so comparing stored places alone would send Cy nothing and leave the goblin
  // on Cy's map.
  server.dragToken(ada, goblin, 70, 70);
  const [, , cys] = await heard(() => server.changeToken(ada, goblin, { x: FOGGED + 70 }));
  expect(cys.at(-1)).toMatchObject(["campfire:token", { op: "delete", tokenId: goblin }]);
});

test("a drag that goes on when its turn is over ends where it began", async () => {
  const { server, ada, bo, campaign, heard, goblin, hero } = await sitDown({ moveOnTurn: true });
  server.dragToken(bo, hero, 70, 0);
  // Loaded so that the goblin comes first and Bo has to wait.
  server.loadDice(20, 1);
  server.startFight(ada, campaign);
  expect(campaign.fight?.current).toBe(goblin);
  const drag = () => server.dragToken(bo, hero, 140, 0);
  // The refused drag throws and still sends news: Ada's map puts Bo's token back at its stored
  // 700, 700, and Cy's drops it, because that place is in the fog.
  const [adas, , cys] = await heard(() => expect(drag).toThrow("Not your turn yet"));
  expect(adas).toMatchObject([["campfire:token", { token: { x: FOGGED, y: FOGGED } }]]);
  expect(cys).toMatchObject([["campfire:token", { op: "delete", tokenId: hero }]]);
});

test("players change what is theirs, and nothing while the game master forbids it", async () => {
  const stage = await sitDown();
  const { server, ada, bo, cy, campaign, scene, apps, path, trap, goblin, hero } = stage;
  const pc = server.addCharacter(campaign, { name: "Bramble", owner: bo });
  const tokenPath = `PATCH /campfire/tokens/${hero}`;
  // The goblin, which Bo sees, answers 403; the trap, which he does not, answers 404 and so stays
  // unknown to him. A body that mixes an allowed field with a forbidden one is refused whole.
  const refused: [line: string, body: object | undefined, status: number][] = [
    [`PATCH /campfire/tokens/${goblin}`, { x: 0 }, 403],
    [`PATCH /campfire/tokens/${trap}`, { x: 0 }, 404],
    [tokenPath, { layer: "gm" }, 403],
    [tokenPath, { x: 0, controlledBy: [] }, 403],
    [tokenPath, { x: 0.5 }, 400],
    [`DELETE /campfire/tokens/${hero}`, undefined, 403],
    [`POST /campfire/scenes/${scene.id}/tokens`, { x: 0, y: 0 }, 403],
    [`POST /campfire/scenes/${scene.id}/fog`, { op: "revealAll" }, 403],
    [`GET /campfire/scenes/${scene.id}`, undefined, 403],
    [`PATCH ${path}`, { settings: { showMonsterHp: "exact" } }, 403],
    [`POST ${path}/close`, {}, 403],
    [`DELETE ${path}`, undefined, 403],
    [`POST ${path}/rolls`, { expression: "2d" }, 400],
    [`POST ${path}/rolls`, { expression: "1d20", characterId: pc.id }, 403],
  ];
  for (const [line, body, status] of refused) {
    // The character is Bo's, so it is Cy who has to be refused a roll for it.
    const who = line.endsWith("rolls") && body && "characterId" in body ? apps.cy : apps.bo;
    expect([line, body, await who.call(line, body)]).toEqual([line, body, status]);
  }

  // Unlike a token's `controlledBy`, an `ownerId` from a player is passed over without an error,
  // and the name still changes.
  const pcChange = { name: "Thorn", ownerId: cy.id };
  const changed = await apps.bo.call(`PATCH /campfire/characters/${pc.id}`, pcChange);
  expect(changed).toMatchObject({ name: "Thorn", ownerId: bo.id });
  const move = () => apps.bo.call(tokenPath, { x: 70, sceneId: "elsewhere", path: [[0, 0]] });
  expect(await move()).toMatchObject({ x: 70, y: FOGGED, name: "Bo", sceneId: scene.id });
  server.pauseTable(ada, campaign, "Tea");
  expect(await move()).toBe(403);
  server.resumeTable(ada, campaign);
  // A lock holds for the player but not for the game master.
  server.changeToken(ada, hero, { locked: true });
  expect(await move()).toBe(403);
  expect(await apps.ada.call(tokenPath, { x: 140 })).toMatchObject({ x: 140, locked: true });
});

// The goblin has 7 hit points and loses 4. With 3 of 7 left it counts as bloodied, which is what
// the middle setting tells instead of numbers.
test.each<[CampaignSettings["showMonsterHp"], object | null]>([
  ["exact", { value: 3, max: 7 }],
  ["bloodied", { value: null, max: null, state: "bloodied" }],
  ["none", null],
])("with monsters' health at %s, a player sees as much", async (showMonsterHp, seen) => {
  const { server, ada, scene, apps, table, hero, heard } = await sitDown({ showMonsterHp });
  const goblin = await apps.ada.call(`POST /campfire/scenes/${scene.id}/tokens`, {
    x: 210,
    y: 0,
    srdMonster: "goblin",
  });
  expect(goblin).toMatchObject({ name: "Goblin", w: 1, showName: false });
  const [, bos] = await heard(() =>
    server.attack(ada, { id: hero }, { id: goblin.id }, { amount: 4 }),
  );
  const isHidden = showMonsterHp !== "exact";
  // A hidden hit carries 0 along with its flag, so this event does not give Bo the 4.
  const hit = { amountHidden: isHidden, amount: isHidden ? 0 : 4 };
  expect(bos.find(([name]) => name === "campfire:hit")?.[1]).toMatchObject(hit);
  const { tokens, characters } = await table("bo");
  // For "none" the bar must be null. Had the token been missing, `bar` would be undefined, which
  // does not equal null.
  const [bar] = tokens.find(({ id }) => id === goblin.id)?.bars ?? [];
  expect([bar, characters]).toEqual([seen && expect.objectContaining(seen), []]);
  expect((await table("ada")).characters).toMatchObject([{ kind: "npc", srdMonster: "goblin" }]);
});

test("players know one map, and of that one only what is shown", async () => {
  const { server, ada, campaign, scene, apps, heard, table } = await sitDown();
  const piece = { id: "o1", kind: "chest", x: 0, y: 0, w: 70, h: 70, rotation: 0 };
  const built = {
    floors: [],
    walls: [],
    objects: [piece, { ...piece, id: "o2", layer: "l1" }],
    notes: [{ id: "n1", x: 0, y: 0, text: "It bites" }],
    layers: [{ id: "l1", name: "Trap room", hidden: true }],
  };
  const attic = server.addScene(campaign, { name: "Attic" });
  // Returns a function, since `heard` must empty the old news before the change is made.
  const change = (id: string) => () => apps.ada.call(`PATCH /campfire/scenes/${id}`, { built });
  const [adas, bos] = await heard(change(attic.id));
  expect([adas[0]?.[1].scene, bos[0]?.[1].scene]).toEqual([expect.anything(), undefined]);
  await change(scene.id)();
  // Gone for Bo are the object on the hidden layer, the notes, and the layer list, which would
  // itself name the trap room.
  expect((await table("bo")).scene?.built).toEqual({
    ...built,
    objects: [piece],
    notes: [],
    layers: undefined,
  });

  server.activateScene(ada, campaign, attic.id);
  expect((await table("bo")).scene?.name).toBe("Attic");
  // The active scene is deleted, and the table falls back to the one that is left.
  await apps.ada.call(`DELETE /campfire/scenes/${attic.id}`);
  expect(await table("bo")).toMatchObject({ scene: { id: scene.id }, scenes: [{ active: true }] });
});

test("who leaves the group or is put out loses the table, and its files", async () => {
  const { server, ada, bo, cy, chat, campaign, apps, path, heard, table } = await sitDown();
  const picture = paint("a map");
  const upload = (kind: string, type = "image/png") =>
    apps.ada.send(`POST ${path}/files?kind=${kind}`, picture, { "Content-Type": type });
  expect((await upload("map", "text/plain")).status).toBe(400);
  const { id, width } = await (await upload("map")).json();
  expect(width).toBe(96);
  const file = `GET /campfire/files/${id}`;
  const call = server.startCall(ada, chat);
  server.lightTable(ada, campaign, call);
  for (const person of [bo, cy]) server.joinTable(person, campaign);
  expect((await apps.bo.send(file)).status).toBe(200);

  const names = (events: readonly [string, unknown][]) => events.map(([name]) => name);
  const [, bos] = await heard(() => server.removePlayer(campaign, bo));
  expect(names(bos)).toEqual(["campfire:closed", "campfire:removed"]);
  // Cy leaves the group rather than the campaign, and loses the table through it.
  const [, , cys] = await heard(() => server.removeMember(cy, chat));
  expect(names(cys)).toEqual(["campfire:closed", "campfire:state"]);
  // `table` gives a bare status on failure, whatever its type says.
  for (const who of ["bo", "cy"] as const)
    expect([await table(who), (await apps[who].send(file)).status]).toEqual([404, 404]);
  expect(await table("ada")).toMatchObject({ members: [{ role: "gm" }], present: [] });

  server.leaveCall(ada, call);
  expect((await table("ada")).campaign.openInCallId).toBe(null);
});
