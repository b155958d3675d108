/*
 * Tests the keys of a constellation: what the bot behind a key may do and what it leaves behind,
 * and which grants are refused to somebody who lacks them. `startWithKeys` has Bo make the keys,
 * and `make` sends a `wish` that is valid as it stands, so a case changes only what it is about.
 * `keys` reads the list back to show what was really kept.
 */
import { expect, test } from "vitest";
import type { ApiKey } from "../../bridge/records/constellations/Integrations";
import { startWithKeeper } from "./testing";

const BASE = "integrations/keys";

/** Bo may manage the constellation, and makes keys there. */
async function startWithKeys() {
  const friends = await startWithKeeper("manageConstellation");
  const { server, ada, bo, pond, path, as } = friends;
  const { call } = as(bo);
  const wish = {
    name: " Newt Door ",
    roleId: null as string | null,
    scopes: ["members:read"],
    postNebulaIds: [] as string[],
    readNebulaIds: [] as string[],
    allowedIps: [] as string[],
    lifetime: "30d",
    password: bo.password,
  };
  const make = (changes: Partial<typeof wish> = {}) =>
    call(`POST ${path}/${BASE}`, { ...wish, ...changes });
  const keys = async (): Promise<ApiKey[]> => (await call(`GET ${path}/integrations`)).keys;
  const helper = server.addRole(pond, { name: "Helper" });
  return { ...friends, call, wish, make, keys, helper, adas: as(ada) };
}

test("a key brings a bot, which leaves with it and not with its words", async () => {
  const { server, pond, general, path, call, wish, make, keys, helper } = await startWithKeys();
  const { secret } = await make({
    roleId: helper.id,
    scopes: ["messages:write"],
    postNebulaIds: [general.id],
    allowedIps: ["203.0.113.24"],
  });
  const use = (key: string, from?: string) =>
    server.postWithKey(pond, key, general, { body: "The door is open.", from });
  expect(() => use(secret, "198.51.100.7")).toThrow("from there");
  // Without `from`, the post counts as coming from the allowed address, as the activity below
  // shows. That list has exactly one entry, so the refused try before this leaves none.
  use(secret);

  const [key] = await keys();
  if (!key) throw new Error("There is no key.");
  expect(key).toMatchObject({
    name: "Newt Door",
    roleId: helper.id,
    lastUsedAt: expect.any(String),
  });
  expect(secret.startsWith(key.prefix)).toBe(true);
  expect(JSON.stringify(key)).not.toContain(secret);
  const { items } = await call(`GET ${path}/integrations/activity`);
  expect(items).toMatchObject([{ text: "Newt Door posted in #general", from: "203.0.113.24" }]);

  const line = `${path}/${BASE}/${key.id}`;
  // `fields` carries the scope `members:read` and no nebulas to post in. The PATCH with the right
  // password therefore takes away the key's leave to post, which the last `use` runs into.
  const { password, lifetime, ...fields } = wish;
  expect([
    await call(`PATCH ${line}`, { ...fields, password: "guess" }),
    await call(`POST ${line}/reset`, { password: "guess" }),
  ]).toEqual([400, 400]);
  const { secret: next } = await call(`POST ${line}/reset`, { password });
  // A reset ends the old secret at once.
  expect(() => use(secret)).toThrow("doesn't work");
  use(next);
  await call(`PATCH ${line}`, { ...fields, password });
  expect(() => use(next)).toThrow("can't post there");

  await call(`DELETE ${line}`);
  // The bot is gone from the members, but its two messages stay, one posted with each secret.
  expect([await keys(), pond.members.size, general.chat.messages.length]).toEqual([[], 3, 2]);
  expect(await call(`DELETE ${line}`)).toBe(404);
});

test("nobody gives a key what they can't give", async () => {
  const { server, ada, cy, pond, keeper, path, as, wish, make, keys, adas, call } =
    await startWithKeys();
  const picked = server.addRole(pond, { name: "Frog person", selfAssign: true });
  const talk = server.addNebula(pond, { name: "Reeds", kind: "voice" });
  const locked = server.addNebula(pond, { name: "staff", visibility: "roles" });
  // In order: Cy may not manage keys, the password is not Bo's own, the name is blank, the role is
  // beyond Bo, the role is one that people pick themselves, the scope is beyond Bo, a voice nebula
  // is no place to post, a nebula hidden from Bo counts as not found, and the last is no address.
  expect([
    await as(cy).call(`POST ${path}/${BASE}`, { ...wish, password: cy.password }),
    await make({ password: ada.password }),
    await make({ name: " " }),
    await make({ roleId: keeper.id }),
    await make({ roleId: picked.id }),
    await make({ scopes: ["roles:write"] }),
    await make({ postNebulaIds: [talk.id] }),
    await make({ readNebulaIds: [locked.id] }),
    await make({ allowedIps: ["everywhere"] }),
  ]).toEqual([403, 400, 400, 403, 400, 403, 400, 404, 400]);
  // A refusal must not leave a key behind.
  expect(await keys()).toEqual([]);

  // What the owner has given stays through a change by somebody who could not have.
  const given = { roleId: keeper.id, scopes: ["roles:write"], readNebulaIds: [locked.id] };
  await adas.call(`POST ${path}/${BASE}`, { ...wish, ...given, password: ada.password });
  const [key] = await keys();
  await call(`PATCH ${path}/${BASE}/${key?.id}`, { ...wish, ...given, name: "Toad Door" });
  expect(await keys()).toMatchObject([{ ...given, name: "Toad Door" }]);
});
