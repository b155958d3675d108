/*
 * Sends a broad set of operations through the host's handlers to the development server and
 * expects each to come back as `ok`. The setup first builds what the operations refer to: a
 * friend, a chat, a constellation, a campaign and a running call. The operations then run one
 * after another on that shared state, so their order is part of the test.
 */
import { expect, test } from "vitest";
import { paint } from "../../../dev/server/media/paint";
import type { Call } from "../../../tests/host/operations";
import { startSession } from "../../../tests/host/session";

const PICTURE = [new Uint8Array(paint("A pond")).buffer, "image/png"];

test("what the development server answers for calls, watching and the like passes the host", async () => {
  const { server, ada, signIn } = await startSession();
  signIn();
  const bo = server.addPerson({ username: "bo" });
  const chat = server.addChat({ members: [ada, bo] });
  server.befriend(ada, bo);
  const pond = server.createConstellation(ada, { name: "Pond Watch" });
  const campaign = server.makeCampaign(ada, server.createGroup(ada, [bo]));
  const call = server.startCall(bo, chat);
  // Ada has to be in the call before the operations run: its `id` is what the `watch` and `calls`
  // groups work on.
  const { id } = server.joinCall(ada, call);
  server.goLive(bo);
  // On a busy machine it starts for longer than a request may take.
  await server.media();
  // The order matters within a group and between groups. Watching starts before it is controlled
  // and stops last; `leave` ends its own list, and `calls` comes after `watch`. The calls made
  // from the list of names are all given `[bo.id]`, whether or not they use it.
  const asked: Record<string, Call[]> = {
    watch: [
      ["preview", "fireflies01"],
      ["start", id, "fireflies01"],
      ["get", id],
      ["control", id, "play"],
      ["settings", id, "starter"],
      ["report", id, "fireflies01", 5],
      ["react", id, "wow"],
      ["stop", id],
    ],
    calls: [
      ["start", chat.id, true],
      ...["active", "answer", "join", "ring", "add", "stay", "decline", "leave"].map(
        (name): Call => [name, id, [bo.id]],
      ),
    ],
    broadcasts: [["start", null], ["mine"], ["watch", bo.id], ["stop"]],
    constellations: [
      ["setIcon", pond.id, ...PICTURE],
      ["setIcon", pond.id, ...PICTURE, "banner"],
      ["addEmoji", pond.id, ...PICTURE, { kind: "emoji", name: "moth" }],
    ],
    campfire: [["upload", campaign.id, "map", ...PICTURE]],
    account: [["get"], ["sessions"]],
    profile: [["getMine"], ["get", bo.id], ["mutuals", bo.id], ["activity", bo.id]],
    social: [["get"], ["hang", null], ["year"]],
  };

  for (const [group, calls] of Object.entries(asked)) {
    // A group's name has to match both its file and its export: "watch" leads to `watch.ts` and
    // `watchHandlers`.
    const handlers = (await import(`../handlers/${group}.ts`))[`${group}Handlers`];
    for (const [name, ...args] of calls) {
      const answer = await handlers[name](...args);
      // A soft expectation lets the loop go on after a failure, so one run names each operation
      // that failed.
      expect.soft(answer, `${group}.${name}`).toMatchObject({ ok: true });
    }
  }
});
