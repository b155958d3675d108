import { expect, test } from "vitest";
import type { OnboardingAnswer } from "../../bridge/records/constellations/Onboarding";
import { startWithFriends } from "./testing";

/** Ada owns "Pond", in which Bo is. Cy comes once it has questions. */
async function startWithQuestions() {
  const { server, ada, bo, cy, as } = await startWithFriends();
  const pond = server.createConstellation(ada, { name: "Pond" });
  const frog = server.addRole(pond, { name: "Frog", selfAssign: true });
  const newt = server.addRole(pond, { name: "Newt", selfAssign: true });
  const keeper = server.addRole(pond, { name: "Keeper", permissions: ["ban"] });
  server.addMember(pond, bo);
  const [general, reeds] = ["general", "reeds"].map((name) => server.addNebula(pond, { name }).id);
  const den = server.addNebula(pond, {
    name: "den",
    visibility: "roles",
    roleIds: [frog.id],
  }).id;
  const answer = (id: string, gives: Partial<OnboardingAnswer> = {}) => ({
    ...{ id, emoji: "", label: id, description: "", roleIds: [], nebulaIds: [] },
    ...gives,
  });
  const question = (id: string, answers: OnboardingAnswer[], required = false) => ({
    ...{ id, title: id, multi: true, required, answers },
  });
  const path = `/constellations/${pond.id}`;
  const setup = {
    enabled: true,
    questions: [
      question("what", [
        answer("frogs", { roleIds: [frog.id], nebulaIds: [String(reeds)] }),
        answer("newts", { roleIds: [newt.id] }),
      ]),
      question("why", [answer("croak", { roleIds: [frog.id] }), answer("quiet")], true),
    ],
    optionalNebulaIds: [String(reeds)],
  };
  const rooms = { general: String(general), reeds: String(reeds), den };
  return {
    server,
    ada,
    bo,
    cy,
    as,
    pond,
    frog,
    newt,
    keeper,
    path,
    setup,
    answer,
    question,
    rooms,
  };
}

test("questions give labels and optional nebulas, and nothing else", async () => {
  const { ada, bo, as, path, setup, answer, question, keeper, rooms } = await startWithQuestions();
  const save = (changes: object) =>
    as(ada).call(`PUT ${path}/onboarding`, { ...setup, ...changes });
  const asking = (gives: Partial<OnboardingAnswer>) => ({
    questions: [question("who", [answer("me", gives)])],
  });
  const refused = [
    asking({ roleIds: [keeper.id] }),
    asking({ nebulaIds: [rooms.general] }),
    asking({ label: " " }),
    { questions: [question("who", [])] },
    { questions: [] },
    { questions: Array.from({ length: 7 }, (_, at) => question(`${at}`, [answer("yes")])) },
    { optionalNebulaIds: [rooms.reeds, rooms.den] },
  ];
  for (const wish of refused) expect(await save(wish)).toBe(400);
  expect(await as(bo).call(`PUT ${path}/onboarding`, setup)).toBe(403);
  const { constellation } = await save({});
  expect(constellation.onboarding).toEqual({ enabled: true, questions: setup.questions });
});

test("answers bring what they give, and a new one takes back what only the old one gave", async () => {
  const { server, ada, bo, cy, as, pond, frog, newt, path, setup, rooms } =
    await startWithQuestions();
  server.setOnboarding(ada, pond, setup);
  // One that greets nobody asks all the same.
  pond.welcome.screen = false;
  server.joinConstellation(cy, pond.id);

  const stateOf = ({ constellation }: Awaited<ReturnType<ReturnType<typeof as>["call"]>>) => ({
    sees: constellation.nebulas.map(({ name }: { name: string }) => name),
    roles: pond.members.get(cy)?.roleIds,
    isAsked: constellation.me.onboarding.onboardedAt === null,
  });
  const { call } = as(cy);
  const send = (answers: object, done = false) =>
    call(`POST ${path}/onboarding/answers`, { answers, done });

  // Who was there before sees what they saw, and is asked nothing.
  expect(stateOf(await as(bo).call(`GET ${path}`))).toMatchObject({
    sees: ["general", "reeds"],
    isAsked: false,
  });
  expect(stateOf(await call(`GET ${path}`))).toEqual({
    sees: ["general"],
    roles: [],
    isAsked: true,
  });
  expect(await send({ what: ["frogs"] }, true)).toBe(400);
  expect(await send({ why: ["gone"] }, true)).toBe(400);
  expect(stateOf(await send({ what: ["frogs"], why: ["croak"] }, true))).toEqual({
    sees: ["general", "reeds", "den"],
    roles: [frog.id],
    isAsked: false,
  });
  // The other answer still gives the role.
  expect(stateOf(await send({ what: ["newts"] }))).toMatchObject({
    sees: ["general", "den"],
    roles: [frog.id, newt.id],
  });
  expect(stateOf(await send({ why: ["quiet"] }))).toMatchObject({
    sees: ["general"],
    roles: [newt.id],
  });
  const shown = await call(`PUT ${path}/me/nebulas/${rooms.reeds}`, { shown: true });
  expect(stateOf(shown).sees).toEqual(["general", "reeds"]);
});
