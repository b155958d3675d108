import { expect, test } from "vitest";
import { startWithKeeper } from "./testing";
import { DAY_MS, iso } from "./world/clock";
import type { Person } from "./world/people";

const LOG = "/modlog?filter=all&days=30";

/** Eve may only time people out. */
async function startInPond() {
  const { keeper, ...friends } = await startWithKeeper(
    ...["deleteMessages", "timeoutKick", "ban", "manageConstellation"],
  );
  const { server, pond, path, as } = friends;
  const eve = server.addPerson({ username: "eve" });
  server.addRole(pond, { name: "Hush", permissions: ["timeoutKick"] });
  server.addMember(pond, eve, "Hush");
  const den = server.addNebula(pond, { name: "den", visibility: "roles", roleIds: [keeper.id] });
  const at = (person: Person) => {
    const { call } = as(person);
    return (line: string, body?: object) => call(line.replace(" ", ` ${path}`), body);
  };
  async function readBy(person: Person, query = LOG) {
    const { entries } = await at(person)(`GET ${query}`);
    return entries.map(({ action, details, canUndo }: Record<string, unknown>) => [
      action,
      details,
      canUndo,
    ]);
  }
  return { ...friends, eve, den, at, readBy };
}

test("whoever may not see a nebula does not learn what happened there, and a plain member nothing", async () => {
  const { server, ada, bo, cy, eve, den, at, readBy } = await startInPond();
  server.deleteMessage(ada, server.say(bo, den.chat, "The newts plan something at the old mill"));
  const details = { nebulaName: "den", name: "The newts plan something at the" };
  expect(await readBy(bo)).toEqual([["message_deleted", details, false]]);
  expect(await readBy(eve)).toEqual([["message_deleted", { hidden: true }, false]]);
  expect([await at(cy)(`GET ${LOG}`), await at(cy)("GET /safety")]).toEqual([403, 403]);
});

test("a time-out is undone once, while it lasts, and by who ranks higher", async () => {
  const { server, bo, cy, eve, pond, at, readBy } = await startInPond();
  server.ago(2 * DAY_MS, () => server.silence(bo, pond, cy, 5));
  server.silence(bo, pond, eve, 60, "=SUM(newts)");
  const notes = async (person: Person) => (await readBy(person)).map((each: unknown[]) => each[2]);
  expect([await notes(bo), await notes(eve)]).toEqual([
    [true, false],
    [false, false],
  ]);
  const { entries } = await at(bo)(`GET ${LOG}&q=newts`);
  const undo = `POST /modlog/${entries[0].id}/undo`;
  expect([await at(eve)(undo), await at(bo)(undo), await at(bo)(undo)]).toEqual([409, null, 409]);
  expect(pond.members.get(eve)?.timedOutUntil).toBeNull();
  expect(
    (await readBy(bo, "/modlog?filter=timeouts&days=1")).map(([action]: string[]) => action),
  ).toEqual(["timeout_removed", "timed_out"]);
  const { csv } = await at(bo)(`GET /modlog/export?filter=all&days=30&q=newts`);
  expect(csv.split("\r\n")[1]).toMatch(/,"Bo","timed out","Eve","'=SUM\(newts\)"$/);
});

test("each level keeps those from writing who have not shown as much", async () => {
  const { server, ada, bo, cy, pond, general, at, as } = await startInPond();
  const told = async (verification: string, skips: string[] = []) => {
    await at(bo)("PUT /safety", { verification, verificationSkipRoles: skips });
    const { constellation } = await at(cy)("GET ");
    const message = `POST /conversations/${general.chat.id}/messages`;
    const said = await as(cy).call(message, { body: "Croak" });
    return [constellation.me.verification, said.message ? "says" : said];
  };
  cy.emailVerified = false;
  expect([await told("off"), await told("low")]).toEqual([
    [null, "says"],
    ["Confirm your email to chat", 403],
  ]);
  cy.emailVerified = true;
  cy.joinedAt = iso(Date.now() - 4.5 * DAY_MS);
  expect([await told("low"), await told("medium")]).toEqual([
    [null, "says"],
    ["You can chat here in 3 days", 403],
  ]);
  cy.joinedAt = iso(Date.now() - 8 * DAY_MS);
  expect([await told("medium"), await told("high")]).toEqual([
    [null, "says"],
    ["You can chat here in 10 minutes", 403],
  ]);
  const { id } = server.addRole(pond, { name: "Frog" });
  server.setRoles(pond, cy, "Frog");
  expect(await told("high", [id])).toEqual([null, "says"]);
  await at(ada)(`DELETE /roles/${id}`);
  expect((await at(bo)("GET /safety")).safety.verificationSkipRoles).toEqual([]);
});

test("too many mentions are held and time their writer out, until somebody undoes it", async () => {
  const { server, ada, bo, cy, pond, general, at, readBy } = await startInPond();
  server.changeSafety(bo, pond, {
    mentionCapOn: true,
    mentionCap: 1,
    mentionCapAction: "timeout10",
  });
  server.say(ada, general.chat, "@bo @cy @eve");
  server.say(cy, general.chat, "@bo");
  server.say(cy, general.chat, "@ada @bo, frogs!");
  expect(await readBy(bo, "/modlog?filter=all&days=1&actor=automod")).toEqual([
    ["automod_mentions", { nebulaName: "general", count: 2 }, true],
    ["timed_out", { length: "10 minutes" }, true],
  ]);
  expect(() => server.say(cy, general.chat, "Hello?")).toThrow();
  const { entries } = await at(bo)(`GET ${LOG}`);
  for (const { id } of entries.slice(0, 2)) await at(bo)(`POST /modlog/${id}/undo`);
  expect(general.chat.messages.map(({ body }) => body)).toEqual([
    "@bo @cy @eve",
    "@bo",
    "@ada @bo, frogs!",
  ]);
  server.say(cy, general.chat, "Thanks");
});
