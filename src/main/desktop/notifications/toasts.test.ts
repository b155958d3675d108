/*
 * Runs the desktop side as on Windows and checks what the system ends up showing for a request.
 * Each test starts a desktop of its own through startDesktop, shows notifications through nimbro
 * as a page would, and reads the outcome from system. The folder for temporary files is replaced
 * before each test, so that the pictures of toasts can be looked at and removed.
 */
import {
  existsSync,
  mkdirSync,
  mkdtempSync,
  readFileSync,
  rmSync,
  utimesSync,
  writeFileSync,
} from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { fileURLToPath } from "node:url";
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import type { NotificationRequest } from "../../../../bridge/records/NotificationRequest";
import { PNG, startDesktop } from "../../../../tests/host/desktop";

const CHAT = "0b0b0b0b-2222-4222-8222-bbbbbbbbbbbb";
/**
 * The tests spread their changes over this one, so a test that changes rich replaces all of it and
 * has to name the kind again.
 */
const MESSAGE: NotificationRequest = {
  key: CHAT,
  conversationId: CHAT,
  title: "Milo",
  body: "Tea?",
  icon: null,
  rich: { kind: "message" },
};
/**
 * What MESSAGE looks like as a toast. Rows of TOASTS name only where they differ from it.
 */
const PLAIN_TOAST = { title: "Milo", body: "Tea?", silent: true, buttons: [], pictures: [] };
const JPEG = `data:image/jpeg;base64,${Buffer.from([255, 216, 255, 0]).toString("base64")}`;

let temporary: string;

beforeEach(() => {
  temporary = mkdtempSync(join(tmpdir(), "nimbro-toasts-test-"));
  // tmpdir() reads TMPDIR or TEMP, depending on the platform, when it is called. Both are set
  // before the desktop starts, so its pictures land in here.
  vi.stubEnv("TMPDIR", temporary).stubEnv("TEMP", temporary);
  onTestFinished(() => {
    vi.unstubAllEnvs();
    rmSync(temporary, { recursive: true });
  });
});

const read = { id: "read", label: "Mark as read" } as const;
const FIVE = ["One", "Two", "Three", "Four", "Five"];
/**
 * The five share one id and differ by label, so the labels alone tell which were kept.
 */
const five = FIVE.map((label) => ({ ...read, label }));

/**
 * Each row has its changes to MESSAGE and then its differences from PLAIN_TOAST. In the last row
 * the emoji takes two UTF-16 units, the 100th and 101st of the title: half of it would fit, so all
 * of it has to go, which leaves 99 letters.
 */
const TOASTS: [name: string, Partial<NotificationRequest>, look: object][] = [
  ["no more than a kind", {}, {}],
  [
    "a chat's message",
    {
      rich: {
        kind: "message",
        attribution: "Nimbro · Hikers",
        header: { id: "chat:1", title: "Hikers" },
        reply: "Reply to Hikers",
        buttons: five,
      },
    },
    {
      attribution: "Nimbro · Hikers",
      heading: "Hikers",
      hasReply: true,
      replyPlaceholder: "Reply to Hikers",
      buttons: FIVE.slice(0, 4),
    },
  ],
  ["five buttons without a reply", { rich: { kind: "other", buttons: five } }, { buttons: FIVE }],
  [
    "a call",
    {
      rich: {
        kind: "call",
        callScenario: true,
        header: { id: "chat:1", title: "Hikers" },
        buttons: [
          { id: "answer", label: "Answer", style: "success" },
          { id: "decline", label: "Decline", style: "critical" },
        ],
      },
    },
    {
      scenario: "incomingCall",
      duration: "long",
      buttons: ["Answer Success", "Decline Critical"],
    },
  ],
  ["an invite", { rich: { kind: "invite" } }, { duration: "long" }],
  [
    "hostile texts",
    { title: `"><script>'&amp;\u0001`, body: "</text></binding><action/>" },
    { title: `"><script>'&amp;`, body: "</text></binding><action/>" },
  ],
  [
    "texts cut through an emoji",
    { title: `${"t".repeat(99)}🦉`, body: `${"b".repeat(299)}🦉` },
    { title: "t".repeat(99), body: "b".repeat(299) },
  ],
];

test.each(TOASTS)("a toast with %s", async (_, changes, look) => {
  const { system, nimbro } = await startDesktop("win32");
  nimbro.notifications.show({ ...MESSAGE, ...changes });
  expect(system.notifications()).toEqual([expect.objectContaining({ ...PLAIN_TOAST, ...look })]);
});

// tag escapes values but not keys. This key would close the header and open an action if the whole
// record were spread into the attributes.
test("the header of a toast takes no attribute but its own", async () => {
  const { system, nimbro } = await startDesktop("win32");
  const header = { id: "chat:1", title: "Hikers", 'x="1"/><action y': "1" };
  nimbro.notifications.show({ ...MESSAGE, rich: { kind: "message", header } });
  expect(system.notifications()).toMatchObject([{ heading: "Hikers", buttons: [] }]);
});

test("a toast's pictures lie in files, of which day-old ones go", async () => {
  const folder = join(temporary, "nimbro-toasts");
  const hoursAgo = (hours: number) => new Date(Date.now() - hours * 3_600_000);
  mkdirSync(folder);
  // One file on each side of a day. Both times are set back, as a new file would count as fresh.
  for (const hours of [23, 25]) {
    writeFileSync(join(folder, `${hours}.png`), "");
    utimesSync(join(folder, `${hours}.png`), hoursAgo(hours), hoursAgo(hours));
  }

  const { system, nimbro } = await startDesktop("win32");
  const pictures = (icon: string | null, picture?: string, hero?: boolean) => {
    // The key is the same each time, and the first notification is read: the one just shown.
    nimbro.notifications.show({ ...MESSAGE, icon, rich: { kind: "live", picture, hero } });
    return system.notifications()[0]?.pictures ?? [];
  };
  const [face, hero] = pictures(PNG, JPEG, true);
  expect([face, hero]).toMatchObject([
    { placement: "appLogoOverride", "hint-crop": "circle" },
    { placement: "hero" },
  ]);
  // The address is a file URL, and the file holds the decoded bytes of the data URL.
  const bytes = readFileSync(fileURLToPath(face?.src ?? ""));
  expect(bytes.toString("base64")).toBe(PNG.split(",")[1]);
  expect([23, 25].map((hours) => existsSync(join(folder, `${hours}.png`)))).toEqual([true, false]);

  // The same picture gets the same address again, though it was the face before. Without hero it
  // has no placement.
  expect(pictures(null, PNG)).toEqual([{ src: face?.src }]);
  // One character too long, a type that doesn't fit the data, a stray quote, and no data URL at
  // all: each leaves the toast without a picture.
  const unfit = [PNG.padEnd(204_801, "="), PNG.replace("png", "jpeg"), `${PNG}"`, "file:///a.png"];
  expect(unfit.flatMap((icon) => pictures(icon))).toEqual([]);
  // With the folder gone, the next picture has to make it again. Its length of 204,800 is the
  // longest that passes.
  rmSync(folder, { recursive: true });
  expect(pictures(PNG.padEnd(204_800, "="))).toHaveLength(1);
});

test("what Windows refuses comes as a plain notification, unless it was cleared", async () => {
  const { system, nimbro } = await startDesktop("win32");
  system.refuseToasts(true);
  nimbro.notifications.show(MESSAGE);
  // Waiting here lets the plain notification come before it is cleared. The one for "call:2" is
  // cleared while its refusal is still on the way, and must not turn up afterwards.
  await nimbro.notifications.show({ ...MESSAGE, key: "call:1" });
  nimbro.notifications.clear("call:1");
  nimbro.notifications.show({ ...MESSAGE, key: "call:2", title: "Too late" });
  await nimbro.notifications.clear("call:2");
  // MESSAGE asks for no reply, so hasReply marks this as the plain notification and not the toast.
  expect(system.notifications()).toMatchObject([{ title: "Milo", hasReply: true }]);
});

test("all go with the session, from the notification centre too, and no more come", async () => {
  const { system, nimbro } = await startDesktop("win32");
  const { endNotificationsInTime } = await import("./shown");
  const { endSessionLocally } = await import("../../session/token");
  endNotificationsInTime();
  nimbro.notifications.show(MESSAGE);
  nimbro.notifications.show({ ...MESSAGE, key: "other" });
  nimbro.notifications.badge(3, PNG);
  // Moves a toast out of sight, into the notification centre, from where it must go as well.
  system.timeOutNotification("Milo");

  endSessionLocally();
  nimbro.notifications.show(MESSAGE);
  expect([system.notifications(), system.badge().taskbar]).toEqual([
    [],
    { picture: null, description: "" },
  ]);
});

test("a quit leaves nothing that only the running app can answer", async () => {
  const { system, nimbro } = await startDesktop("win32");
  const { endNotificationsInTime } = await import("./shown");
  endNotificationsInTime();
  nimbro.notifications.show({ ...MESSAGE, title: "Toast", rich: { kind: "message", reply: "Hm" } });
  nimbro.notifications.show({ ...MESSAGE, key: "call:1" });
  // Without its rich part this is a plain notification. It goes on quitting, as the call does; the
  // message's toast stays.
  nimbro.notifications.show({ ...MESSAGE, key: `nebula:${CHAT}`, rich: undefined });
  expect(system.notifications()).toHaveLength(3);
  system.quit();
  expect(system.notifications()).toMatchObject([{ title: "Toast" }]);
});
