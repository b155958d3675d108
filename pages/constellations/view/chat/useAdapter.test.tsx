import { beforeEach, expect, test, vi } from "vitest";
import { aConstellation, aMember, aNebula } from "../../../../tests/constellationRecords";
import { openIn, tellConstellation } from "../../../../tests/pages/constellation";
import { host } from "../../../../tests/pages/host";
import { happens, NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { signIn } from "../../../../tests/pages/signIn";
import { aMessage, aUser } from "../../../../tests/records";
import type { NebulaChatAdapter } from "../../../chat/conversation/ChatViewProps";
import { constellationSlots } from "../../basics/slots";
import { useAdapter } from "./useAdapter";

const pond = aConstellation();
const bot = { ...aUser({ id: "bot", displayName: "Newt Bot" }), bot: true, tool: false };
const updated = { type: "constellation:updated", constellationId: pond.id } as const;

let adapter: NebulaChatAdapter;
function Chat() {
  adapter = useAdapter(aNebula());
  return null;
}

beforeEach(() => {
  vi.useFakeTimers();
  signIn();
  constellationSlots.BotButtons = () => null;
});

test("once a bot has come, its commands are known and its messages have buttons", async () => {
  const buttons = [{ id: "feed", label: "Feed", style: "primary" }];
  const card = () => adapter.cardFor?.(aMessage({ senderId: bot.id, buttons }));
  await openIn(<Chat />, pond);
  await happens(updated);
  const paths = () => host.calls("constellations.request").map(([, path]) => `${path}`);
  expect(paths().filter((path) => path.endsWith("/commands"))).toEqual([]);
  expect(card()).toBeFalsy();

  await tellConstellation({ ...pond, members: [...pond.members, aMember({ user: bot })] });
  expect(card()).toBeTruthy();
  const feed = { name: "feed", description: "Feeds them", bot };
  host.answers("constellations.request", ok({ commands: [feed] }));
  await happens(updated);
  host.answers("constellations.request", NOT_REACHED);
  await happens(updated);
  expect(adapter.commands?.map(({ name }) => name)).toEqual(["feed"]);

  expect(await adapter.runCommand?.("/feed all")).toBe(NOT_REACHED.message);
  host.answers("constellations.request", ok({ delivered: false }));
  expect(await adapter.runCommand?.("/feed all")).toBe("The bot didn't answer. It may be offline.");
  host.answers("constellations.request", ok({ delivered: true }));
  expect(await adapter.runCommand?.("/feed all")).toBeNull();
});
