// What a game master shares with the whole table, or with some of it.

import { expect, test } from "vitest";
import type { TableState } from "../../bridge/records/tabletop/TableState";
import { until } from "../../tests/until";
import { wav } from "./media/music";
import { startWithFriends } from "./testing";

/** Ada runs a table for Bo and Cy. */
async function sitDown() {
  const friends = await startWithFriends();
  const { server, ada, bo, cy, openApp } = friends;
  const campaign = server.makeCampaign(ada, server.createGroup(ada, [bo, cy]));
  const apps = { ada: await openApp(ada), bo: await openApp(bo), cy: await openApp(cy) };
  const path = `/campfire/campaigns/${campaign.id}`;
  const table = (who: keyof typeof apps): Promise<TableState> => apps[who].call(`GET ${path}`);
  return { ...friends, campaign, apps, path, table };
}

test("a handout reaches whom it is for, and goes from whom it is taken", async () => {
  const { server, ada, bo, cy, campaign, apps, path } = await sitDown();
  const { id } = server.writeHandout(ada, campaign, { title: "Letter", body: "Come alone." });
  const change = (changes: object) => apps.ada.call(`PATCH ${path}/handouts/${id}`, changes);
  // Gives the ops of the handout news for Ada, Bo and Cy, in that order; several would be joined
  // by commas, and "" means none. Reading empties what an app has heard, so each call covers what
  // came since the last.
  async function heard() {
    const news = await Promise.all([apps.ada, apps.bo, apps.cy].map((app) => app.heard()));
    return news.map((events) =>
      events.flatMap(([name, { op }]) => (name === "campfire:handout" ? op : [])).join(),
    );
  }
  const read = (who: "bo" | "cy") => apps[who].call(`GET ${path}/handouts/${id}`);
  // Nothing was said of sharing, so Bo gets no news and a 404, which does not tell him that the
  // handout exists.
  expect([await heard(), await read("bo")]).toEqual([["upsert", "", ""], 404]);
  await change({ shared: "some", sharedWith: [bo.id] });
  expect(await heard()).toEqual(["upsert", "upsert", ""]);
  // Bo reads the text, but in his copy the list is empty although he is on it.
  expect([await read("bo"), await read("cy")]).toMatchObject([
    { body: "Come alone.", sharedWith: [] },
    404,
  ]);
  // `shared` stays "some". Bo, who drops off the list, must hear a delete, or his app would go on
  // showing the letter.
  await change({ sharedWith: [cy.id] });
  expect(await heard()).toEqual(["upsert", "delete", "upsert"]);
  expect(await apps.cy.call(`PATCH ${path}/handouts/${id}`, { title: "Mine" })).toBe(403);
});

test("music goes on from where it was paused, and ends unless it loops", async () => {
  const { server, ada, campaign, apps, path, table } = await sitDown();
  // These 192,000 samples make the 4 seconds expected below. The length comes from the file, as
  // the request for the track does not give it.
  const bytes = wav(new Float32Array(48_000 * 4));
  const upload = await apps.ada.send(`POST ${path}/files?kind=audio`, bytes, {
    "Content-Type": "audio/x-wav",
  });
  const { id: fileId } = await upload.json();
  const track = await apps.ada.call(`POST ${path}/tracks`, { fileId, title: "Rain" });
  expect(track).toMatchObject({ durationSec: 4 });
  const file = await apps.bo.send(`GET /campfire/files/${fileId}`);
  expect(file.headers.get("content-type")).toBe("audio/wav");

  const step = (body: object) => apps.ada.call(`POST ${path}/music`, body);
  await step({ op: "play", trackId: track.id, position: 1 });
  // A seek without a position leaves the music where it was: below it stands at 1 or later, not at
  // 0.
  await step({ op: "seek", loop: false });
  expect(await step({ op: "pause" })).toMatchObject({ music: { playing: false, loop: false } });
  const at = (await table("bo")).music?.position ?? 0;
  expect(at).toBeGreaterThanOrEqual(1);
  expect(await step({ op: "play" })).toMatchObject({ music: { playing: true, position: at } });
  // With the loop off, the track stops at its full length, 4. `until` asks again, as the end may
  // come a moment later.
  server.hurry();
  await until(async () =>
    expect((await table("bo")).music).toMatchObject({ playing: false, position: 4 }),
  );
  expect(await apps.bo.call(`POST ${path}/music`, { op: "play" })).toBe(403);

  // The track had ended at 4, but activating a scene that names it starts it from 0.
  const hall = server.addScene(campaign, { musicTrackId: track.id });
  server.activateScene(ada, campaign, hall.id);
  expect((await table("bo")).music).toMatchObject({ playing: true, position: 0 });
  await apps.ada.call(`DELETE /campfire/tracks/${track.id}`);
  expect(await table("bo")).toMatchObject({ music: null, tracks: [] });
});
