/*
 * Tries out the tools that a constellation has built in: tickets, greetings, a log, role buttons
 * and giveaways. A tool is first set with put, which acts as the owner; then its message is
 * posted, and people press the button under it. Results are read from the chats themselves and
 * from what each person is shown of the constellation, because much here is about who must not see
 * something. startWithTools gives each test its own pond and these helpers.
 */
import { expect, test } from "vitest";
import { startWithKeeper } from "./testing";
import type { KeptNebula } from "./world/constellations/constellation";
import type { Person } from "./world/people";

/** Ada owns "Pond", with "general" and "staff". Bo keeps order there, and Cy is a plain member. */
async function startWithTools() {
  const friends = await startWithKeeper("deleteMessages", "timeoutKick");
  const { server, ada, pond, general, path, keeper, as } = friends;
  // Only the keeper's role opens "staff", so Cy can't see it; the log and the last test build on
  // that.
  const staff = server.addNebula(pond, {
    ...{ name: "staff", visibility: "roles", roleIds: [keeper.id] },
  });
  const owner = as(ada).call;
  // Settings left undefined drop out of the request, which then only turns the tool on or off.
  const put = (tool: string, settings?: object, enabled = true) =>
    owner(`PUT ${path}/tools/${tool}`, { enabled, settings });
  const last = ({ chat }: KeptNebula) => chat.messages.at(-1);
  // Messages with an empty body are passed over.
  const words = ({ chat }: KeptNebula) => chat.messages.map(({ body }) => body).filter(Boolean);
  /** Under the newest message. What the bot answers, or the status of a refusal. */
  async function press(person: Person, index = 0, nebula = general) {
    // Works only while the tool's message is the newest in that nebula, so a test must not write
    // there before pressing.
    const message = last(nebula);
    const line = `POST ${path}/messages/${message?.id}/buttons/${message?.buttons?.[index]?.id}`;
    const answer = await as(person).call(line);
    // A refusal is a bare number without a message, and comes back as it is.
    return answer.message ?? answer;
  }
  const nebulasOf = async (person: Person): Promise<string[]> => {
    const { constellation } = await as(person).call(`GET ${path}`);
    return constellation.nebulas.map(({ name }: { name: string }) => name);
  };
  return { ...friends, staff, owner, put, last, words, press, nebulasOf };
}

test("a ticket is between its member, the chosen role and those who manage nebulas", async () => {
  const { server, ada, bo, cy, pond, keeper, general, path, ...tools } = await startWithTools();
  const { owner, put, words, press, nebulasOf, as } = tools;
  const [dee, eve] = ["dee", "eve"].map((username) => server.addPerson({ username }));
  if (!dee || !eve) throw new Error("Nobody has come");
  const helper = server.addRole(pond, { name: "Helper" });
  server.addMember(pond, dee, "Helper");
  server.addMember(pond, eve);
  // The keeper's role is given to the category on purpose, to see that a ticket inside doesn't
  // open to it.
  const desk = server.addCategory(pond, "Desk", [keeper.id]);
  const settings = {
    ...{ nebulaId: general.id, label: "Open a ticket", text: "Need help?" },
    ...{ staffRoleId: helper.id, categoryId: desk.id },
  };
  // Nothing can be posted for a tool that hasn't been set up.
  expect(await owner(`POST ${path}/tools/tickets/post`)).toBe(409);
  await put("tickets", settings);
  await owner(`POST ${path}/tools/tickets/post`);

  // One open ticket for each member: the second press points to the first.
  expect([await press(cy), await press(cy)]).toEqual([
    "Your ticket is open: #ticket-cy",
    "You have one already: #ticket-cy",
  ]);
  const ticket = pond.nebulas.find(({ name }) => name === "ticket-cy");
  if (!ticket) throw new Error("There is no ticket");
  expect(words(ticket)).toEqual([expect.stringContaining("Hi Cy")]);
  server.say(cy, ticket.chat, "My newt is gone");
  const whoSees = async () => {
    const people = [ada, bo, cy, dee, eve];
    const seen = await Promise.all(people.map(nebulasOf));
    return people.filter((_, index) => seen[index]?.includes("ticket-cy"));
  };
  // Ada as owner, Cy as the one who asked and Dee as a helper. Bo stays out, though his role
  // belongs to the category.
  expect(await whoSees()).toEqual([ada, cy, dee]);
  // The list of those let in is the server's own and must not travel to the app.
  expect(JSON.stringify(await as(cy).call(`GET ${path}`))).not.toContain("guests");

  // Anybody could take that role now, and learn by it what it opens.
  await owner(`PATCH ${path}/roles/${helper.id}`, { selfAssign: true });
  // Dee loses sight of a ticket that is already open, as the check is made when the constellation
  // is read and not when the ticket is made.
  expect(await whoSees()).toEqual([ada, cy]);
  expect(JSON.stringify(await as(eve).call(`GET ${path}`))).not.toContain("ticket-cy");
  // The same settings were fine before; now the helper role may be picked by anybody and can't be
  // the staff's.
  expect(await put("tickets", settings)).toBe(400);
  await put("tickets", undefined, false);
  // The old button is still under its message, so it has to answer for a tool that is off.
  expect(await press(eve)).toBe("Tickets are closed right now.");
});

test("who joins is greeted, and the staff reads what happens but not what was written", async () => {
  const { server, ada, bo, cy, pond, general, staff, put, words, last } = await startWithTools();
  // "$&" in a replacement text would put the found "{name}" back in, so the name shows whether it
  // is inserted literally.
  const dee = server.addPerson({ username: "dee", displayName: "Dee $&" });
  await put("welcome", { nebulaId: general.id, message: "Hello {name}! Yes, {name}." });
  const all = { nebulaId: staff.id, joins: true, messages: true, roles: true, moderation: true };
  await put("logging", all);
  server.joinConstellation(dee, pond.id);
  // Both places are filled, not just the first.
  expect(words(general)).toEqual(["Hello Dee $&! Yes, Dee $&."]);
  const secret = server.say(cy, general.chat, "Newts are overrated");
  server.edit(cy, secret, "Newts are terribly overrated");
  server.deleteMessage(ada, secret);
  server.silence(bo, pond, cy, 60, "Frog");
  // A member who goes without a ban is logged as leaving.
  server.dropMember(pond, dee);
  // Eve was never a member, and her ban is logged all the same.
  server.ban(ada, pond, server.addPerson({ username: "eve", displayName: "Eve" }));
  // The whole list is compared, so a line with the newt message in it would fail.
  expect(words(staff)).toEqual([
    "Joined: Dee $&",
    "Message edited in #general: Cy",
    "Message deleted in #general: Cy, by Ada",
    "Timed out: Cy, by Bo",
    "Left: Dee $&",
    "Banned: Eve, by Ada",
  ]);

  await put("logging", { ...all, joins: false });
  // The greeting still points to this nebula, and joining has to work without it.
  server.removeNebula(pond, general);
  server.joinConstellation(dee, pond.id);
  // No "Joined" line has followed, as joins are now off.
  expect(last(staff)?.body).toBe("Banned: Eve, by Ada");
});

test("a role button gives and takes, as long as members may pick that role", async () => {
  const { server, cy, pond, keeper, general, staff, path, ...tools } = await startWithTools();
  const { owner, put, press, last } = tools;
  const newt = server.addRole(pond, { name: "Newt", selfAssign: true });
  const settings = { nebulaId: general.id, text: "Pick your roles:", roleIds: [newt.id] };
  // One role that members can't pick themselves spoils the whole list.
  expect(await put("buttonRoles", { ...settings, roleIds: [newt.id, keeper.id] })).toBe(400);
  await put("buttonRoles", settings);
  await put("logging", {
    ...{ nebulaId: staff.id, joins: false, messages: false, roles: true, moderation: false },
  });
  await owner(`POST ${path}/tools/buttonRoles/post`);
  expect(await press(cy)).toBe("You have “Newt” now.");
  expect(pond.members.get(cy)?.roleIds).toEqual([newt.id]);
  expect(last(staff)?.body).toBe("Roles changed: Cy");
  // The same button takes the role back from whoever has it.
  expect(await press(cy)).toBe("You gave back “Newt”.");
  // The role is still marked for picking, but with a power like this it may no longer be handed
  // out, even by a button posted earlier.
  newt.permissions = ["ban"];
  expect(await press(cy)).toBe("That role can't be picked here anymore.");
  expect(pond.members.get(cy)?.roleIds).toEqual([]);
});

test("those who may enter a giveaway once, and some of them win when it ends", async () => {
  const { server, bo, cy, keeper, general, path, ...tools } = await startWithTools();
  const { owner, put, press, last } = tools;
  const start = (more: object) =>
    owner(`POST ${path}/giveaways`, {
      ...{ nebulaId: general.id, prize: " A newt ", winners: 20, hours: 1, roleId: null },
      ...more,
    });
  // The tool is off at first, and a good request is refused for that alone.
  expect(await start({})).toBe(409);
  await put("giveaways");
  // 20 winners is the most, as the start below goes through. A prize of spaces counts as none.
  expect([await start({ prize: " " }), await start({ winners: 21 })]).toEqual([400, 400]);
  await start({ roleId: keeper.id });
  // Cy lacks the keeper's role. Bo's second press doesn't give him a second chance.
  expect([await press(cy), await press(bo), await press(bo)]).toEqual([
    "This one is for “Keeper” only.",
    "You're in. Good luck!",
    "You're in already.",
  ]);
  const running = async () => (await owner(`GET ${path}/tools`)).giveaways;
  expect(await running()).toMatchObject([{ prize: "A newt", endedAt: null }]);
  // Brings on the end, which is an hour away.
  server.hurry();
  // With 20 places and one entrant there is one winner, who is mentioned and not just named.
  expect(last(general)).toMatchObject({ body: "🎉 @bo won: A newt", mentions: [bo.id] });
  // An ended giveaway stays in the list with the time of its end.
  expect(await running()).toMatchObject([{ endedAt: expect.any(String) }]);
});

test("only who runs the constellation sets its tools, and not in a nebula that they don't see", async () => {
  const { server, bo, cy, pond, general, staff, path, as, put, owner } = await startWithTools();
  const greeting = { nebulaId: staff.id, message: "Hello" };
  // Turning a tool on needs settings when none were kept before.
  expect(await put("welcome")).toBe(400);
  expect(await put("welcome", { ...greeting, message: "  " })).toBe(400);
  await put("welcome", greeting);
  const change = (settings: object) =>
    as(cy).call(`PUT ${path}/tools/welcome`, { enabled: true, settings });
  // Keeping order is not enough: Bo can't even read the settings.
  expect([await change(greeting), await as(bo).call(`GET ${path}/tools`)]).toEqual([403, 403]);
  server.addRole(pond, { name: "Host", permissions: ["manageConstellation"] });
  server.setRoles(pond, cy, "Host");
  // Cy can't see "staff", but the greeting goes there already, so he may change its text.
  expect(await change({ ...greeting, message: "Hi" })).toBeNull();
  await put("welcome", { ...greeting, nebulaId: general.id });
  // Moving it there from "general" is another matter, and is refused as if the nebula didn't
  // exist.
  expect(await change(greeting)).toBe(404);
  const { tools } = await owner(`GET ${path}/tools`);
  // The refused change has left nothing behind, and a tool that was never set reads as off with
  // empty settings.
  expect(tools).toMatchObject({
    welcome: { enabled: true, settings: { nebulaId: general.id } },
    tickets: { enabled: false, settings: {} },
  });
});
