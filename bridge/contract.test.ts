/*
 * Checks the contract from the page's side: which channel a member travels on, what a page reads
 * from its launch arguments, and what crosses in either direction. The channel names are tested
 * directly. The rest builds the page's object over a mocked line, so no host is needed and the
 * recorded calls show what would have been sent.
 */
import { expect, test, vi } from "vitest";
import { anAttachment } from "../tests/records";
import { channelName } from "./contract";
import { type Line, makeNimbro } from "./pageSide";

test.each([
  ["auth.friendLinkInfo", "auth:friend-link-info"],
  ["overlay.onClearToast", "overlay:clear-toast"],
  ["updates.onReady", "updates:ready"],
  ["calls.screenSound.onChunk", "screen-sound:chunk"],
  ["status.online", "status:online"],
  ["appStatus.checkPaused", "app:check-paused"],
  ["conversations.orderPins", "conversations:orderPins"],
  ["onEvent", "nimbro:event"],
])("%s travels on %s", (path, channel) => {
  expect(channelName(path.split("."))).toBe(channel);
});

function aPage(argv: string[] = []) {
  const line = { invoke: vi.fn(), send: vi.fn(), listen: vi.fn<Line["listen"]>() };
  return { line, nimbro: makeNimbro(line, { platform: "linux", argv }) };
}

// The accent stays "lagoon" despite a further "=" and a later accent flag. "constructor", a name
// that plain objects inherit, must fall back to "orange", and "--nimbro-darker" must not count as
// "--nimbro-dark".
test.each([
  [[], "orange", false, false],
  [["--nimbro-accent=lagoon=x", "--nimbro-accent=red", "--nimbro-dark"], "lagoon", true, false],
  [["--nimbro-accent=constructor", "--nimbro-darker", "--nimbro-hidden"], "orange", false, true],
])("a page started with %j knows its look", (argv, accent, dark, launchedHidden) => {
  expect(aPage(argv).nimbro.app).toMatchObject({
    initialAppearance: { accent, dark },
    launchedHidden,
  });
});

test("a listener hears only the values that its channel promises", () => {
  const { line, nimbro } = aPage();
  // The mock calls the listener at once, within `onReady`, so `heard` is complete before it is
  // compared.
  line.listen.mockImplementation((_channel, listener) => {
    for (const value of [7, "1.2.0", null]) listener(value);
    return () => {};
  });
  const heard: string[] = [];
  nimbro.updates.onReady((version) => heard.push(version));
  expect(heard).toEqual(["1.2.0"]);
});

test("arguments cross as they were given, unless their operation rearranges them", () => {
  const { line, nimbro } = aPage();
  nimbro.conversations.messages("chat", null);
  nimbro.files.save("chat", anAttachment({ id: "file" }));
  nimbro.notifications.test();
  nimbro.apps.request("GET", "/path");
  nimbro.tools.request("GET", "/path");
  nimbro.constellations.setIcon("id", new ArrayBuffer(0), "image/png");
  // `save` sends the attachment's id, kind and name in place of the object, and `test` turns a
  // missing welcome into false. `apps.request` fills its third place with null, while
  // `tools.request` sends just two arguments.
  expect(line.invoke.mock.calls).toEqual([
    ["conversations:messages", "chat", null],
    ["files:save", "chat", "file", "file", "notes.txt"],
    ["notifications:test", false],
    ["apps:request", "GET", "/path", null],
    ["tools:request", "GET", "/path"],
    ["constellations:set-icon", "id", new ArrayBuffer(0), "image/png", "icon"],
  ]);
});
