/*
 * Drives the integrations API as a signed-in member and plays the outside parties too: it posts to
 * an incoming webhook's address with plain fetch, and reads what an outgoing webhook has sent.
 * Each test starts from startWithHooks, whose helpers make webhooks, list them and read the
 * activity log. A webhook's id is taken from that list, not from the answer to making it. Within a
 * test later steps build on earlier ones, so the order of the calls matters.
 */
import { createHmac } from "node:crypto";
import { expect, test } from "vitest";
import { startWithKeeper } from "./testing";

/** Bo may run the integrations, and rank below a role that only Ada can give. */
async function startWithHooks() {
  const friends = await startWithKeeper("manageConstellation");
  const { server, pond, bo, as, path } = friends;
  bo.password = "glow-on-1";
  const { call } = as(bo);
  const hooks = `${path}/integrations/hooks`;
  // The given fields are spread last, so a test can replace the name or the right password.
  const make = (fields: object) =>
    call(`POST ${hooks}`, { name: "Heron", password: bo.password, ...fields });
  const read = async () => (await call(`GET ${path}/integrations`)).hooks;
  const log = async () =>
    (await call(`GET ${path}/integrations/activity`)).items.map(
      ({ text }: { text: string }) => text,
    );
  // Sends nothing of Bo's session, as a stranger who has only the address would, and gives just
  // the status.
  const post = async (address: string, text = "One fish fewer") => {
    const headers = { "Content-Type": "application/json" };
    const body = JSON.stringify({ text });
    return (await fetch(address, { method: "POST", headers, body })).status;
  };
  server.addRole(pond, { name: "Hermit" });
  return { ...friends, call, hooks, make, read, log, post };
}

test("a webhook is made, changed and reset only with the right password and by who may", async () => {
  const { cy, pond, keeper, general, hooks, as, call, make, read } = await startWithHooks();
  const incoming = { kind: "incoming", nebulaId: general.id, roleId: null };
  const outgoing = { kind: "outgoing", url: "https://heron.example/fish", events: [] };
  const [owner] = pond.roles;
  // Each row spoils one thing in a body that is otherwise good, so the status can be laid to that
  // field. Bo's own rank decides the one 403; the others are 400. Comparing pairs makes a failure
  // show which row it was.
  for (const [fields, status] of [
    [{ ...incoming, password: "guess" }, 400],
    [{ ...incoming, nebulaId: "" }, 400],
    [{ ...incoming, roleId: owner?.id }, 400],
    [{ ...incoming, roleId: keeper.id }, 403],
    [{ ...outgoing, url: "http://heron.example" }, 400],
    [{ ...outgoing, url: "https://" }, 400],
    [{ ...outgoing, events: ["message.posted"] }, 400],
    [{ ...outgoing, name: " " }, 400],
  ] as const)
    expect([fields, await make(fields)]).toEqual([fields, status]);
  // Cy's password is right, so this refusal is for the missing permission alone.
  expect(
    await as(cy).call(`POST ${hooks}`, { ...incoming, name: "Cy", password: cy.password }),
  ).toBe(403);
  // None of the nine refused requests may leave a webhook behind.
  expect(await read()).toEqual([]);

  expect(await make(outgoing)).toEqual({ secret: expect.any(String) });
  const [{ id }] = await read();
  const guess = { password: "guess" };
  expect([
    await call(`POST ${hooks}/${id}/reset`, guess),
    await call(`PATCH ${hooks}/${id}`, { ...guess, enabled: true }),
    await as(cy).call(`DELETE ${hooks}/${id}`),
  ]).toEqual([400, 400, 403]);
});

test("whoever has the address writes as the webhook's own bot, until there is another", async () => {
  const { server, bo, pond, general, ...more } = await startWithHooks();
  const { call, hooks, make, read, log, post } = more;
  // Members pick it, and Bo has.
  server.changeNebula(pond, general, { optional: true });
  pond.members.get(bo)?.picked.add(general.id);
  const { url } = await make({ kind: "incoming", nebulaId: general.id });
  expect([await post(url), await post(url, " "), await post(`${url}x`)]).toEqual([204, 400, 404]);
  const [message] = general.chat.messages;
  // Looked up while the bot is still a member, because the last check needs it after the webhook
  // is gone. The check of its name also proves that it was found.
  const bot = [...pond.members.keys()].find((each) => each.bot);
  expect(message).toMatchObject({ body: "One fish fewer", senderId: bot?.id });
  expect([bot?.displayName, await log()]).toEqual(["Heron", ["Heron posted in #general"]]);

  const [{ id, lastUsedAt }] = await read();
  expect(lastUsedAt).not.toBeNull();
  const next = await call(`POST ${hooks}/${id}/reset`, { password: bo.password });
  expect([await post(url), await post(next.url)]).toEqual([404, 204]);
  await call(`DELETE ${hooks}/${id}`);
  // Two messages stay, one through each address: deleting the webhook removes its bot but not what
  // it wrote.
  expect([await post(next.url), await read(), general.chat.messages.length]).toEqual([404, [], 2]);
  expect([...pond.members.keys()]).not.toContain(bot);
});

test("an outside server is told of members by signed deliveries, and given up on when it fails", async () => {
  const { server, ada, cy, pond, call, hooks, make, read, log, bo } = await startWithHooks();
  const events = ["member.joined", "member.left", "member.roles"];
  const { secret } = await make({ kind: "outgoing", url: "https://heron.example/fish", events });
  const heard = server.hearHook(pond, "Heron");
  const eve = server.addPerson({ username: "eve" });
  server.joinConstellation(eve, pond.id);
  server.setRoles(pond, eve, "Hermit");
  server.addBot(pond, "Newt Bot");
  server.kick(ada, pond, cy);
  // Arrays match only at equal length, so this also shows that the bot's arrival is not told.
  expect(heard.map(({ body }) => JSON.parse(body))).toMatchObject([
    { event: "member.joined", member: { username: "eve", roles: [] } },
    { event: "member.roles", member: { username: "eve", roles: ["Hermit"] } },
    { event: "member.left", member: { username: "cy" } },
  ]);
  // The signature covers the body exactly as sent; JSON that was parsed and written again could
  // give another digest.
  for (const { body, headers } of heard)
    expect(headers["Nimbro-Signature"]).toBe(
      `sha256=${createHmac("sha256", secret).update(body).digest("hex")}`,
    );

  const [{ id }] = await read();
  const tryOut = () => call(`POST ${hooks}/${id}/test`);
  expect(await tryOut()).toEqual({ ok: true, status: 204 });
  // Nine failures leave the webhook on. The test delivery is the tenth and turns it off, so the
  // one after that is refused with 409.
  server.failHook(pond, "Heron", { status: 500, times: 9 });
  expect(await read()).toMatchObject([{ disabled: false, failures: 9, lastStatus: 500 }]);
  expect([await tryOut(), await tryOut()]).toEqual([{ ok: false, status: 500 }, 409]);
  // Nothing goes out for this change, as the webhook is off: the count stays at 10.
  server.setRoles(pond, eve);
  expect(await read()).toMatchObject([{ disabled: true, failures: 10 }]);
  await call(`PATCH ${hooks}/${id}`, { enabled: true, password: bo.password });
  expect(await read()).toMatchObject([{ disabled: false, failures: 0 }]);
  // The log has the newest first, so its last four items are the earliest deliveries, from before
  // the failures.
  expect((await log()).slice(-4)).toEqual([
    "Told Heron that this is a test",
    "Told Heron that Cy left",
    "Told Heron that Eve has other roles",
    "Told Heron that Eve joined",
  ]);
});

test("a server that is not there counts as no answer", async () => {
  const { call, hooks, make, read } = await startWithHooks();
  // Nothing is expected to listen on this port, so there is no HTTP status to report and 0 takes
  // its place.
  await make({ kind: "outgoing", url: "https://127.0.0.1:1/fish", events: [] });
  const [{ id }] = await read();
  expect(await call(`POST ${hooks}/${id}/test`)).toEqual({ ok: false, status: 0 });
});
