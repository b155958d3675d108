import { expect, test } from "vitest";
import { startWithFriends } from "./testing";

/** Ada owns "Pond"; Bo is a warden, above newts and frogs; Cy is a newt. */
async function startInPond() {
  const friends = await startWithFriends();
  const { server, ada, bo, cy, as } = friends;
  const pond = server.createConstellation(ada, { name: "Pond", visibility: "approval" });
  const warden = server.addRole(pond, {
    name: "Warden",
    permissions: ["manageRoles", "approveRequests", "ban"],
  });
  const newt = server.addRole(pond, { name: "Newt" });
  const frog = server.addRole(pond, { name: "Frog" });
  server.addMember(pond, bo, "Warden");
  server.addMember(pond, cy, "Newt");
  const path = `/constellations/${pond.id}`;
  /** The names of the roles as they then are, or the status of a refusal. */
  const change = async (who: typeof ada, line: string, body?: object) => {
    const answer = await as(who).call(line.replace(" ", ` ${path}`), body);
    if (typeof answer === "number") return answer;
    return answer.constellation.roles.map(({ name }: { name: string }) => name).join(" ");
  };
  return { ...friends, pond, warden, newt, frog, path, change };
}

test("nobody grants what they don't hold, or touches a role that ranks as high as they", async () => {
  const { bo, cy, pond, warden, newt, frog, change } = await startInPond();
  const toad = { name: "Toad", color: "green", permissions: [] as string[] };
  const order = (...roles: { id: string }[]) => ({ ids: roles.map(({ id }) => id) });
  const memberId = pond.roles.at(-1)?.id;
  expect([
    await change(cy, "POST /roles", toad),
    await change(bo, "POST /roles", { ...toad, permissions: ["runGames"] }),
    await change(bo, "POST /roles", { ...toad, permissions: ["fly"] }),
    await change(bo, `PATCH /roles/${warden.id}`, { name: "King" }),
    await change(bo, `PATCH /roles/${newt.id}`, { permissions: ["timeoutKick"] }),
    await change(bo, `PATCH /roles/${newt.id}`, { name: "Eft", color: "red" }),
    await change(bo, `PATCH /roles/${memberId}`, { color: "red" }),
    await change(bo, `DELETE /roles/${memberId}`),
    await change(bo, "PUT /roles/order", order(newt, warden)),
    await change(bo, "PUT /roles/order", order(newt, newt)),
  ]).toEqual([403, 403, 400, 403, 403, 400, 400, 400, 403, 400]);

  expect([
    await change(bo, "POST /roles", toad),
    await change(bo, "PUT /roles/order", order(frog, newt)),
    await change(bo, `PATCH /roles/${newt.id}`, { permissions: ["ban"] }),
    await change(bo, `PATCH /roles/${newt.id}`, { selfAssign: true }),
    await change(bo, `PATCH /roles/${frog.id}`, { selfAssign: true }),
    await change(bo, `PATCH /roles/${frog.id}`, { permissions: ["ban"] }),
  ]).toEqual([
    "Owner Warden Newt Frog Toad Member",
    "Owner Warden Frog Newt Toad Member",
    "Owner Warden Frog Newt Toad Member",
    400,
    "Owner Warden Frog Newt Toad Member",
    400,
  ]);
});

test("a role that is deleted goes from its members and its gates, which then open to nobody else", async () => {
  const { server, bo, cy, pond, newt, path, change, as } = await startInPond();
  const gate = { visibility: "roles" as const, roleIds: [newt.id] };
  server.addNebula(pond, { name: "reeds", ...gate });
  const seen = async () => {
    const { constellation } = await as(cy).call(`GET ${path}`);
    return constellation.nebulas.length;
  };
  expect(await seen()).toBe(1);
  expect(await change(bo, `DELETE /roles/${newt.id}`)).toBe("Owner Warden Frog Member");
  expect([await seen(), pond.nebulas[0]?.roleIds, pond.members.get(cy)?.roleIds]).toEqual([
    0,
    [],
    [],
  ]);
});

test("whoever hands it over stays as an Admin, who may do all but that", async () => {
  const { ada, bo, cy, change } = await startInPond();
  const to = (person: { id: string }) => ({ userId: person.id });
  expect(await change(bo, "POST /transfer", to(bo))).toBe(403);
  expect(await change(ada, "POST /transfer", to(bo))).toBe("Owner Admin Warden Newt Frog Member");
  expect(await change(ada, "POST /transfer", to(cy))).toBe(403);
  expect(await change(ada, `POST /members/${cy.id}/kick`, {})).toContain("Admin");
  // The role is there already.
  expect(await change(bo, "POST /transfer", to(ada))).toBe("Owner Admin Warden Newt Frog Member");
  expect(await change(ada, `POST /members/${bo.id}/kick`, {})).toContain("Admin");
});

test("the door: who asks, who is let in, and who may come back", async () => {
  const { server, bo, cy, pond, path, as } = await startInPond();
  const [dee, eve] = ["dee", "eve"].map((username) => server.addPerson({ username }));
  if (!dee || !eve) throw new Error("Nobody has come");
  server.joinConstellation(dee, pond.id, "I have waders");
  server.dropMember(pond, eve, "banned", "Splashes");
  const { call } = as(bo);
  expect(await as(cy).call(`GET ${path}/requests`)).toBe(403);
  expect(await as(cy).call(`GET ${path}/bans`)).toBe(403);
  expect(await call(`GET ${path}/requests`)).toMatchObject({
    requests: [{ user: { username: "dee" }, note: "I have waders" }],
  });
  expect(await call(`GET ${path}/bans`)).toMatchObject({
    bans: [{ user: { username: "eve" }, reason: "Splashes", by: null }],
  });
  await call(`POST ${path}/requests/${dee.id}/approve`);
  expect(await call(`POST ${path}/requests/${dee.id}/deny`)).toBe(404);
  expect(await call(`DELETE ${path}/bans/${eve.id}`)).not.toBe(403);
  expect(await call(`DELETE ${path}/bans/${eve.id}`)).toBe(404);
  expect([pond.members.has(dee), pond.banned.size]).toEqual([true, 0]);
});
