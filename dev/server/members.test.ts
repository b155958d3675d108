import { expect, test } from "vitest";
import { startWithFriends } from "./testing";

/** Ada owns "Pond", Bo is a warden, Cy a frog; Dee is a warden too. */
async function startInPond() {
  const friends = await startWithFriends();
  const { server, ada, bo, cy } = friends;
  const dee = server.addPerson({ username: "dee" });
  const pond = server.createConstellation(ada, { name: "Pond" });
  const permissions = ["manageRoles", "timeoutKick", "muteVoice"];
  const warden = server.addRole(pond, { name: "Warden", permissions });
  const frog = server.addRole(pond, { name: "Frog" });
  server.addMember(pond, [bo, dee], "Warden");
  server.addMember(pond, cy, "Frog");
  const reeds = server.addNebula(pond, { name: "Reeds", kind: "voice" });
  return { ...friends, dee, pond, warden, frog, reeds };
}

test("the staff acts on those below it, and hands out only roles below its own", async () => {
  const { server, ada, bo, cy, dee, pond, warden, frog, reeds, as } = await startInPond();
  const path = `/constellations/${pond.id}`;
  server.joinVoice(cy, pond, reeds);
  const { call } = as(bo);
  const member = { ada: ada.id, dee: dee.id, cy: cy.id, bo: bo.id };
  const done = async (line: string, body?: object) => {
    const answer = await call(line, body);
    return typeof answer === "number" ? answer : 200;
  };
  const timeOut = (id: string) => done(`POST ${path}/members/${id}/timeout`, { length: "1h" });
  const give = (id: string, ...roleIds: string[]) =>
    done(`PUT ${path}/members/${id}/roles`, { roleIds });
  const mute = { userId: cy.id, muted: true };
  const voice = `POST ${path}/nebulas/${reeds.id}/voice`;

  expect([
    await timeOut(member.ada),
    await timeOut(member.dee),
    await timeOut(member.bo),
    await give(member.cy, warden.id),
    await give(member.bo),
    await as(cy).call(`${voice}/mute`, { ...mute, userId: bo.id }),
  ]).toEqual([403, 403, 403, 403, 403, 403]);

  expect(await give(member.cy)).toBe(200);
  expect(await give(member.cy, frog.id)).toBe(200);
  expect(await done(`${voice}/mute`, mute)).toBe(200);
  const { constellation } = await call(`GET ${path}`);
  expect(constellation.voice).toMatchObject([{ userIds: [cy.id], muted: [cy.id] }]);
  expect(await done(`${voice}/disconnect`, { userId: cy.id })).toBe(200);
  expect(await timeOut(member.cy)).toBe(200);
  expect(await done(`POST ${path}/members/${cy.id}/kick`, { reason: "Croaks" })).toBe(200);
  expect(await as(cy).call(`GET ${path}`)).toBe(404);
});

test("members come by name, page by page, with what one has in common with them", async () => {
  const { ada, bo, pond, as } = await startInPond();
  const path = `/constellations/${pond.id}/members`;
  const { call } = as(bo);
  const page = async (query: string) => {
    const { members, next } = await call(`GET ${path}?${query}`);
    return {
      names: members.map(({ user }: { user: { username: string } }) => user.username),
      next,
    };
  };
  const first = await page("limit=3");
  expect(first.names).toEqual(["ada", "bo", "cy"]);
  expect(await page(`limit=3&after=${first.next}`)).toEqual({ names: ["dee"], next: null });
  expect((await page("limit=3&q=D")).names).toEqual(["ada", "dee"]);
  expect(await call(`GET ${path}/${ada.id}/card`)).toMatchObject({ mutualCount: 0, friend: true });
});
