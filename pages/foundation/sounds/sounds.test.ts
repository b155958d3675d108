import { expect, test, vi } from "vitest";
import { DEFAULT_SOUNDS } from "../../../bridge/sounds";
import { plugInSpeakers } from "../../../tests/pages/speakers";
// Compiled here, where no test's time runs: it draws in all of the sound files.
import "./catalogue";

/** A page that has just loaded, at noon. Its settings may be of any age, or come from anywhere. */
async function aPage(changes: object = {}) {
  // Clears the settings, the decoded files, the count of graph users and the current preview, all
  // of which are module state. The imports below then share one new copy of `rules` and `output`,
  // so settings made through `page` reach all the players.
  vi.resetModules();
  const page = {
    ...plugInSpeakers(),
    ...(await import("./rules")),
    ...(await import("./output")),
    ...(await import("./playback")),
    ...(await import("./rings")),
    ...(await import("./preview")),
    ...(await import("./pushToTalk")),
  };
  // Quiet hours are judged by the clock, so it is fixed at noon UTC, inside the siesta below.
  vi.useFakeTimers({ now: Date.parse("2026-01-15T12:00Z") });
  page.setSoundSettings({ ...DEFAULT_SOUNDS, ...changes });
  return page;
}

async function wait(ms = 0) {
  // An event's sound first imports the catalogue, which advancing timers does not wait for. Even
  // with 0 ms, the next line lets pending promises go on.
  await vi.dynamicImportSettled();
  await vi.advanceTimersByTimeAsync(ms);
}

const SIESTA = { from: "11:00", to: "13:00", tz: "UTC", calls: false };
/**
 * In the order of the calls in the test below, by the last part of each file name. The ninth call
 * there, push-to-talk with "none", has no entry as it must stay silent.
 */
const ALL = ["mmhm", "whistle-up", "doowop", "hum", "no-answer", "tap-down", "tap-up", "pebble"];
const allBut = (...names: string[]) => ALL.filter((name) => !names.includes(name));

// With sounds off, only what was asked for as a preview remains. Quiet hours stop the message and
// the ringtone, but not an outgoing ring or push-to-talk. Hours that end at 12:00 no longer hold
// at noon. At volume 0 both rings still start, at gain 0, since `choiceFor` does not look at the
// volume; the pebble preview has a volume of its own, while `playPtt` checks the overall one even
// for a preview.
test.each([
  { when: "as a rule", hears: ALL },
  { when: "with sounds off", settings: { enabled: false }, hears: ["tap-up", "pebble"] },
  { when: "on do-not-disturb", dnd: true, hears: ["tap-up", "pebble"] },
  {
    when: "on a do-not-disturb that silences nothing",
    dnd: true,
    settings: { dndSilence: false },
    hears: ALL,
  },
  { when: "in quiet hours", hours: SIESTA, hears: allBut("mmhm", "doowop") },
  {
    when: "in quiet hours that let calls ring",
    hours: { ...SIESTA, calls: true },
    hears: allBut("mmhm"),
  },
  { when: "outside quiet hours", hours: { ...SIESTA, to: "12:00" }, hears: ALL },
  {
    when: "at volume 0, silent loops aside",
    settings: { volume: 0 },
    hears: ["doowop", "hum", "pebble"],
  },
])("what is heard $when", async ({ settings, dnd = false, hours = null, hears }) => {
  const page = await aPage(settings);
  page.setQuiet(dnd);
  page.setQuietHours(hours);
  for (const play of [
    () => page.playSound("message"),
    () => page.playSound("callConnected"),
    () => page.startLoop("ringtone"),
    () => page.startLoop("outgoing"),
    () => page.playNoAnswer(),
    () => page.playPtt("tap", "down"),
    () => page.playPtt("tap", "up", true),
    () => page.playPtt("none", "up", true),
    () => page.previewSound("pebble"),
  ]) {
    play();
    // Media elements and decoded sounds take different numbers of steps to start. Waiting after
    // each call keeps `heard` in the order of the calls.
    await wait();
  }
  expect(page.heard).toEqual(hears.map((name) => expect.stringContaining(`${name} at`)));
});

// An undefined value overwrites the default in the spread, as a row lacking in old settings would:
// the choice falls back to the default sound and the volume to 100 percent. "constructor" is
// inherited by every plain object, and only the own-key check in `soundOf` keeps it from being
// taken for a sound.
test.each([
  [{ constellationMessage: "orbit", volume: 50 }, ["orbit at 0.5"]],
  [{ constellationMessage: undefined, volume: undefined }, ["sky-lantern at 1"]],
  [{ constellationMessage: "none" }, []],
  [{ constellationMessage: "constructor" }, []],
])("with %j a constellation sounds as %j", async (changes, expected) => {
  const { playSound, heard } = await aPage(changes);
  playSound("constellationMessage");
  await wait();
  expect(heard).toEqual(expected);
});

test("an event does not repeat within 800 ms, and holds no other back", async () => {
  const { playSound, heard } = await aPage();
  playSound("login");
  await wait(799);
  playSound("login");
  // Sounds at 799 ms although login is held back, because the last start is kept for each event
  // separately.
  playSound("logout");
  await wait(1);
  playSound("login");
  await wait();
  expect(heard).toEqual(["login-duskwing at 1", "logoff-goodbye-soft at 1", "login-duskwing at 1"]);
});

test.each([
  ["ends", 1000],
  ["cannot start", 0],
  ["is switched off", 0],
  ["never ends", 3000],
])("the wait for a sound that %s is over after %i ms", async (fate, ms) => {
  const { playSoundToEnd, play, elements } = await aPage({ enabled: fate !== "is switched off" });
  if (fate === "cannot start") play.mockRejectedValue(new Error("no output"));
  // Set before there is any element; the list is read only when the timer fires.
  if (fate === "ends") setTimeout(() => elements[0]?.dispatchEvent(new Event("ended")), ms);

  const began = Date.now();
  // The end is noted as the promise settles. The wait below runs on to 5000 ms, past the
  // three-second limit, and would otherwise be measured instead.
  const waited = playSoundToEnd("logout").then(() => Date.now() - began);
  await wait(5000);
  expect(await waited).toBe(ms);
});

// Both volumes multiply: 0.5 × 0.5 = 0.25. The doo-wop entry names a cycle of 2.4 s, but the
// smaller of that and the decoded length counts, here 2.2 s. The hum keeps its 2 s.
test("rings loop at the call volume, over their cycle or the whole of a shorter file", async () => {
  const { startLoop, heard, stopped } = await aPage({ volume: 50, callVolume: 50 });
  const stop = startLoop("ringtone");
  startLoop("outgoing");
  await wait();
  stop();
  // A second stop must do nothing, so `stopped` holds the ring once.
  stop();
  expect(heard).toEqual(["ring-in-doowop at 0.25 every 2.2", "ring-out-hum at 0.25 every 2"]);
  expect(stopped).toEqual(["ring-in-doowop"]);
});

// The two rings stop at different checks in `playDecoded`. The first is stopped at once, so it
// returns after decoding and never wakes the graph. The second is stopped at 50 ms of a wake that
// takes 100 ms, and must then give up its use of the graph.
test("a ring that is stopped while it decodes, or while the output wakes, never sounds", async () => {
  const { startLoop, resume, heard } = await aPage();
  resume.mockImplementation(() => new Promise((wake) => setTimeout(wake, 100)));
  startLoop("ringtone")();
  const stop = startLoop("outgoing");
  await wait(50);
  stop();
  await wait(100);
  expect(heard).toEqual([]);
});

test("a file is fetched once, and again only after a failure", async () => {
  const { preloadPtt, playPtt, fetch, heard } = await aPage();
  // `preloadPtt` asks for the "down" file first, so that is the one that fails.
  fetch.mockRejectedValueOnce(new Error("No disk"));
  preloadPtt("bell");
  await wait();
  for (const which of ["up", "down", "down"] as const) playPtt("bell", which);
  await wait();
  // Three fetches: "down" failing, "up", and "down" again. The second "down" press shares the
  // promise of the first, and "up" comes from the preload.
  expect([fetch.mock.calls.length, heard.length]).toEqual([3, 3]);
});

test("each preview ends once: by the next, after three cycles, or by itself", async () => {
  const { previewSound, stopPreview, elements, heard, stopped } = await aPage();
  const ended: string[] = [];
  // A volume of 7 is clamped to 1.
  previewSound("chime", () => ended.push("chime"), 7);
  previewSound("humHum", () => ended.push("hum"), 0.5);
  // The chime was already replaced by the hum. Its late end must neither run its callback again
  // nor stop the hum, which lasts 3 × 2 s = 6000 ms.
  elements[0]?.dispatchEvent(new Event("ended"));
  await wait(5999);
  expect(ended).toEqual(["chime"]);
  await wait(1);
  expect(stopped).toEqual(["message", "ring-out-hum"]);

  previewSound("ring", () => ended.push("ring"));
  // The second element, not the third: the hum has a cycle length and went through the graph,
  // which makes no element.
  elements[1]?.dispatchEvent(new Event("ended"));
  await wait();
  expect(ended).toEqual(["chime", "hum", "ring"]);
  stopPreview();
  expect(ended).toHaveLength(3);
  expect(heard).toEqual(["message at 1", "ring-out-hum at 0.5 every 2", "ringtone at 1"]);
});

test("the output sleeps unless something sounds", async () => {
  const { preloadPtt, startSoundUnlock, startLoop, isAwake } = await aPage();
  const states: boolean[] = [];
  async function after(step: () => unknown) {
    step();
    await wait();
    states.push(isAwake());
  }
  await after(() => preloadPtt("tap"));
  startSoundUnlock();
  await after(() => document.body.click());
  const stops: (() => void)[] = [];
  for (const ring of ["ringtone", "outgoing"] as const) {
    await after(() => stops.push(startLoop(ring)));
  }
  for (const stop of stops) await after(stop);
  // Decoding alone leaves the output asleep, and the unlocking click wakes it only briefly. The
  // two rings then count as two users, so stopping one keeps it awake and stopping the other lets
  // it sleep.
  expect(states).toEqual([false, false, true, true, true, false]);
});

test("presses wake the output until it runs", async () => {
  const { startSoundUnlock, soundCanPlay, resume } = await aPage();
  vi.stubGlobal("navigator", { userActivation: { hasBeenActive: false } });
  resume.mockRejectedValueOnce(new Error("Not yet"));
  startSoundUnlock();
  const canPlay = [];
  for (const type of ["keydown", "pointerup", "click"]) {
    // These events do not bubble; the listeners on the document get them because they are set for
    // the capture phase.
    document.body.dispatchEvent(new Event(type));
    await wait();
    canPlay.push(soundCanPlay());
  }
  // The first wake fails, so the listeners stay and the second press tries again. Its success
  // removes them, which is why the third press makes no further call to `resume`.
  expect([canPlay, resume.mock.calls.length]).toEqual([[false, true, true], 2]);
});
