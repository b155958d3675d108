import { fireEvent, screen, within } from "@testing-library/react";
import { useState } from "react";
import { expect, test, vi } from "vitest";
import type { DiscordBridge } from "../../../../../bridge/records/constellations/DiscordBridge";
import { aConstellation, aNebula } from "../../../../../tests/constellationRecords";
import { aBridge, aPair } from "../../../../../tests/discordRecords";
import { openIn } from "../../../../../tests/pages/constellation";
import { settle } from "../../../../../tests/pages/host";
import { ok } from "../../../../../tests/pages/mainScreen";
import { button, field, isShown, press } from "../../../../../tests/pages/person";
import { signIn } from "../../../../../tests/pages/signIn";
import { nimbro } from "../../../../foundation/bridge";
import { clearTheWay } from "../../../../foundation/layers/ways";
import { useToast } from "../../../../foundation/toast";
import { discordBridge } from "../bridge";
import { DiscordSetup } from "./DiscordSetup";

const { id } = aConstellation();
const PATH = `/constellations/${id}/discord`;

const NEBULAS = [
  aNebula({ id: "talk", name: "general-chat" }),
  aNebula({ id: "general", name: "general" }),
  aNebula({ id: "news", name: "news", kind: "announcement" }),
  aNebula({ id: "secret", name: "secret", categoryId: "back" }),
  aNebula({ id: "extra", name: "extra", optional: true }),
  aNebula({ id: "reeds", name: "Reeds", kind: "voice" }),
  aNebula({ id: "board", name: "board", kind: "forum" }),
];

const CATEGORIES = [
  { id: "back", name: "Back room", position: 0, visibility: "roles" as const, roleIds: [] },
];

const text = (name: string) => ({ id: `#${name}`, name, voice: false });
const voice = (name: string) => ({ id: name, name, voice: true });

const aPairOf = (discordChannelId: string, nebulaId: string) =>
  aPair({ id: discordChannelId, discordChannelId, discordChannelName: discordChannelId, nebulaId });

const aLink = ({ bridge, channels = [], voiceChannels = [] }: Given) => ({
  available: true as const,
  bridge: aBridge({ guildName: "Newt Keepers", ...bridge }),
  channels,
  voiceChannels,
});

interface Given {
  channels?: ReturnType<typeof text>[];
  voiceChannels?: ReturnType<typeof voice>[];
  bridge?: Partial<DiscordBridge>;
  mayMake?: boolean;
}

/** On a server that makes pairs, except of channels that it `refuses`. */
async function openSetup({ mayMake = true, ...given }: Given) {
  const { end } = signIn();
  const refuses: string[] = [];
  const sent: unknown[] = [];
  let link = aLink(given);
  let turn = Promise.resolve();
  const permissions = mayMake ? ["manageNebulas"] : [];
  const me = { ...aConstellation().me, permissions };
  const constellation = aConstellation({ nebulas: NEBULAS, categories: CATEGORIES, me });
  const request = vi.spyOn(nimbro.constellations, "request");
  request.mockImplementation(async (method, path, body) => {
    if (!path.startsWith(PATH)) return ok({ constellation });
    if (method === "GET") return ok(link);
    sent.push(body);
    await turn;
    const { discordChannelId, nebulaId = "made" } = body as Record<string, string>;
    if (!discordChannelId) return ok(null);
    if (refuses.includes(discordChannelId))
      return { ok: false, error: "conflict", message: "It is taken." };
    const { bridge } = link;
    const kind = discordChannelId.startsWith("#") ? "pairs" : "voicePairs";
    const pairs = [...bridge[kind], aPairOf(discordChannelId, nebulaId)];
    link = { ...link, bridge: { ...bridge, [kind]: pairs } };
    return ok(link);
  });
  await discordBridge.of(id).load();
  const onClose = vi.fn();
  await openIn(<Page onClose={onClose} />, constellation);
  return {
    ...{ end, sent, refuses, onClose },
    /** Somebody else changes it. */
    async tell(next: Given) {
      link = aLink(next);
      await settle(() => discordBridge.of(id).load());
    },
    /** Answers wait until the returned function is called. */
    hold() {
      let release = () => {};
      turn = new Promise((resolve) => {
        release = resolve;
      });
      return () => settle(release);
    },
  };
}

function Page({ onClose }: { onClose: () => void }) {
  const [isOpen, setOpen] = useState(true);
  const close = () => {
    setOpen(false);
    onClose();
  };
  return isOpen && <DiscordSetup onClose={close} />;
}

const select = (name: string) => field(`Nebula for Discord ${name}`);
async function choices(name: string) {
  await settle(() => select(name).focus());
  const options = within(select(name)).getAllByRole("option");
  return options.map(({ textContent }) => textContent);
}
const pick = (name: string, value: string) =>
  settle(() => fireEvent.change(select(name), { target: { value } }));
const rows = () =>
  screen
    .getAllByRole<HTMLSelectElement>("combobox")
    .map((each) => `${each.value} ${each.nextElementSibling?.textContent ?? ""}`.trim());
const after = () =>
  within(screen.getByRole("region", { name: "Pond Watch after this" }))
    .getAllByRole("listitem")
    .filter((each) => within(each).queryByRole("img"))
    .map(({ textContent }) => textContent?.trim());
const main = () => screen.getAllByRole<HTMLButtonElement>("button").at(-1);
const pressEscape = () => settle(() => fireEvent.keyDown(document.body, { key: "Escape" }));

test("channels find the nebulas of their names, and each nebula goes with one", async () => {
  await openSetup({
    channels: ["general", "General!", "secret", "extra", "board", "paired"].map(text),
    voiceChannels: [voice("reeds")],
    bridge: { pairs: [aPairOf("#paired", "news")] },
  });
  expect(rows()).toEqual(["general Matched", "off", "off", "off", "off", "reeds Matched"]);
  expect(await choices("#General!")).toEqual([
    "Don’t bridge",
    "# general-chat",
    "+ New nebula # general",
  ]);
  expect(await choices("reeds")).toEqual(["Don’t bridge", "Reeds", "+ New nebula reeds"]);
  expect(after()).toEqual(["# general", "# news", "Reeds"]);

  await pick("#general", "talk");
  await pick("#General!", "general");
  await press("+ Make new nebulas for the 3 unpaired");
  expect(rows()).toEqual([
    "talk",
    "general Matched",
    ...Array(3).fill("new New nebula"),
    "reeds Matched",
  ]);
  expect(after()).toEqual([
    ...["# general-chat", "# general", "# news", "Reeds"],
    ...["# secretNEW", "# extraNEW", "# boardNEW"],
  ]);
  expect(isShown("6 of 10")).toBe(true);
  expect(main()?.textContent).toBe("Bridge 6 channels");
});

test.each([
  ["text", { pairs: Array.from({ length: 9 }, (_, at) => aPairOf(`${at}`, `${at}`)) }],
  ["voice", { voicePairs: Array.from({ length: 9 }, (_, at) => aPairOf(`${at}`, `${at}`)) }],
])("at most ten pairs of %s", async (_, bridge) => {
  await openSetup({
    bridge,
    channels: ["general", "news"].map(text),
    voiceChannels: ["reeds", "Pond"].map(voice),
  });
  await press("+ Make new nebulas for the 1 unpaired");
  expect([main()?.disabled, isShown("· Too many: unpick some")]).toEqual([true, true]);
  await pick("#news", "off");
  await pick("Pond", "off");
  expect([main()?.disabled, isShown("· Too many: unpick some")]).toEqual([false, false]);
});

test("only what is in sight is sent, one after the other, and a refusal names its channel", async () => {
  const { tell, sent, refuses, hold, onClose } = await openSetup({
    channels: ["general", "news", "frogs"].map(text),
  });
  await pick("#frogs", "talk");
  // Somebody else has paired a nebula that was picked here, and made a channel.
  const channels = ["general", "news", "frogs", "late"].map(text);
  await tell({ channels, bridge: { pairs: [aPairOf("#else", "talk")] } });
  expect(rows()).toEqual(["general Matched", "news Matched", "off", "off"]);

  refuses.push("#general");
  const release = hold();
  await press("Bridge 2 channels");
  await pressEscape();
  expect([sent.length, onClose.mock.calls, button("Close").disabled]).toEqual([1, [], true]);
  await release();
  expect(sent).toEqual([
    { discordChannelId: "#general", nebulaId: "general" },
    { discordChannelId: "#news", nebulaId: "news" },
  ]);
  expect(useToast.getState().toast).toBe("Discord #general: It is taken.");
  expect(isShown("1 channel is bridged. Let people know.")).toBe(true);
  expect(document.activeElement).toBe(field("Post the note in each bridged Discord channel"));

  await settle(() => field("Post the note in each bridged Discord channel").click());
  await press("Post and finish");
  expect([sent.at(-1), onClose.mock.calls.length]).toEqual([{ where: "nimbro" }, 1]);
});

test("with nobody to tell it closes, and with nothing made it stays", async () => {
  const { refuses, onClose } = await openSetup({ voiceChannels: [voice("reeds")] });
  refuses.push("reeds");
  await press("Bridge 1 channel");
  expect([rows(), onClose.mock.calls]).toEqual([["reeds Matched"], []]);
  refuses.pop();
  await press("Bridge 1 channel");
  expect(onClose).toHaveBeenCalledOnce();
});

test("a way that leads past it leaves no pair unmade, the end of the session does", async () => {
  const { sent, hold, end } = await openSetup({ channels: ["general", "news", "frogs"].map(text) });
  await press("+ Make new nebulas for the 1 unpaired");
  let release = hold();
  await press("Bridge 3 channels");
  const go = vi.fn();
  await settle(() => clearTheWay(go));
  expect([go.mock.calls.length, screen.queryByRole("dialog")]).toEqual([1, null]);
  const first = release;
  release = hold();
  await first();
  expect(sent).toHaveLength(2);
  await settle(end);
  await release();
  expect(sent).toHaveLength(2);
});

test("who may not make nebulas only picks, and the end of the link closes it", async () => {
  const { onClose } = await openSetup({ channels: [text("frogs")], mayMake: false });
  expect(await choices("#frogs")).not.toContain("+ New nebula # frogs");
  expect(isShown(/^\+ Make new|make a new one/)).toBe(false);
  expect(main()?.textContent).toBe("Pick at least one");
  await settle(async () => {
    vi.spyOn(nimbro.constellations, "request").mockResolvedValue(
      ok({ available: true, bridge: null, channels: [], voiceChannels: [] }),
    );
    await discordBridge.of(id).load();
  });
  expect(onClose).toHaveBeenCalledOnce();
});
