import { expect, onTestFinished, test, vi } from "vitest";
import { aConstellation, aNebula } from "../../../../tests/constellationRecords";
import { host, settle } from "../../../../tests/pages/host";
import { ok } from "../../../../tests/pages/mainScreen";
import { signIn } from "../../../../tests/pages/signIn";
import { aMessage } from "../../../../tests/records";
import { prefetchedMessages } from "../../../chat/basics/prefetch";
import { useConnection } from "../../../foundation/connection";
import { preloadConstellation } from "./preload";

const { id, nebulas } = aConstellation();
const conversationId = nebulas[0]?.conversationId ?? "";
const asked = () => [
  host.calls("constellations.request").length,
  host.calls("conversations.messages").length,
];

function start(constellation = aConstellation()) {
  signIn();
  useConnection.setState({ connected: true });
  onTestFinished(() => useConnection.setState({ connected: false }));
  host.answers("constellations.request", ok({ constellation }));
}

test("the first page comes along, with what was said meanwhile, once a minute", async () => {
  start();
  const answer = host.holds("conversations.messages");
  await settle(() => void preloadConstellation(id));
  const said = (message: string) => aMessage({ id: message, conversationId });
  await host.sends({ type: "message:new", message: said("second") });
  await answer(ok({ messages: [said("first")], hasMore: false, people: [] }));
  await preloadConstellation(id);
  const shown = prefetchedMessages(conversationId)?.messages.map((message) => message.id);
  expect([shown, asked()]).toEqual([
    ["first", "second"],
    [1, 1],
  ]);
});

test("a voice nebula has no page to bring, and where data is saved nothing comes", async () => {
  start(aConstellation({ nebulas: [aNebula(), aNebula({ id: "reeds", kind: "voice" })] }));
  await preloadConstellation(id, "reeds");
  expect(asked()).toEqual([1, 0]);
  vi.stubGlobal("navigator", { connection: { saveData: true } });
  onTestFinished(() => void vi.unstubAllGlobals());
  signIn();
  await preloadConstellation(id);
  expect(asked()).toEqual([1, 0]);
});
