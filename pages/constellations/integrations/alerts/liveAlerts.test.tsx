/*
 * Drives the live alerts page through a pretended host: each test opens the settings with a given
 * view, acts as a person would, and compares the requests that went out and the words on the
 * screen. `host.holds` keeps a request open until the test answers it, which is how the moments
 * between a press and its answer are checked. `pond` is shared by the tests and is copied, not
 * changed, where one needs other nebulas.
 */
import { fireEvent, screen } from "@testing-library/react";
import { beforeEach, expect, test } from "vitest";
import type {
  LiveAlert,
  LiveAlertsView,
} from "../../../../bridge/records/constellations/LiveAlerts";
import { aConstellation, aNebula, aRole } from "../../../../tests/constellationRecords";
import { openSettingsAt, tellConstellation } from "../../../../tests/pages/constellation";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { alerts, button, field, isShown, press, type } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { useToast } from "../../../foundation/toast";
import { agoText } from "./words";

const ALL = { twitch: true, kick: true, youtube: true, youtubeHandles: true };
const aView = (changes: Partial<LiveAlertsView> = {}): LiveAlertsView => ({
  ...{ alerts: [], members: null, sites: ALL, canPingEveryone: false },
  ...changes,
});
const anAlert = (changes: Partial<LiveAlert> = {}): LiveAlert => ({
  ...{ id: "alert", site: "twitch", channelName: "NewtCam", lastAlertAt: null },
  ...{ nebulaId: aNebula().id, ping: null, message: "", watchNebulaId: null },
  ...changes,
});

/**
 * A voice nebula, put first on purpose in `pond`: a new alert must skip it when it picks where to
 * post, yet takes it as the nebula to watch in.
 */
const reeds = aNebula({ id: "reeds", name: "Reeds", kind: "voice" });
/**
 * "loud" can be mentioned and "quiet" can't, so the two show whether the ping list heeds
 * `canPingEveryone`.
 */
const pond = aConstellation({
  me: { ...aConstellation().me, owner: true },
  nebulas: [reeds, aNebula()],
  roles: [
    ...aConstellation().roles,
    aRole({ id: "loud", name: "Newt fan", kind: "custom", mentionable: true }),
    aRole({ id: "quiet", name: "Keeper", kind: "moderator" }),
  ],
});

const open = (view = aView()) => openSettingsAt("liveAlerts", pond, view);

/**
 * Leaves out the loads, so an index into this list counts changes only. The inner brackets are
 * doubled because `flatMap` takes one level away.
 */
const sent = () =>
  host
    .calls("constellations.request")
    .flatMap(([method, path, body]) => (method === "GET" ? [] : [[method, path, body]]));
const PATH = `/constellations/${pond.id}/live-alerts`;
/**
 * One dialog is still there once a sheet has closed, so it is taken off: 0 means that no sheet is
 * open.
 */
const dialogs = () => screen.queryAllByRole("dialog").length - 1;
const choices = (label: string) =>
  [...field(label).querySelectorAll("option")].map(({ textContent }) => textContent);
const enter = (label: string) => settle(() => fireEvent.keyDown(field(label), { key: "Enter" }));

beforeEach(() => void signIn());

// The edges of each step. Under a minute still reads as one minute, 3599 s is cut down to 59 min
// and not rounded up to an hour, and 25 h and 49 h fall past one and two full days.
test.each([
  [30, "1 min ago"],
  [3599, "59 min ago"],
  [3600, "1 h ago"],
  [25 * 3600, "yesterday"],
  [49 * 3600, "2 days ago"],
])("after %i s an alert was %s", (seconds, words) => {
  // A fixed `now` is handed in, so the result does not hang on the clock of the machine.
  const now = Date.parse("2025-03-03T12:00:00.000Z");
  expect(agoText(new Date(now - seconds * 1000).toISOString(), now)).toBe(`last alert ${words}`);
});

test("Enter adds a channel of one letter, once, and a refused one stays in its field", async () => {
  await open();
  await press("+ Add a channel");
  expect(document.activeElement).toBe(field("Twitch channel"));
  // Enter in the empty field must send nothing. The check of `sent()` further down, with its
  // single entry, covers this too.
  await enter("Twitch channel");
  await type("Twitch channel", " x");
  expect(button("Add").disabled).toBe(true);
  const answer = host.holds("constellations.request");
  await enter("Twitch channel");
  // The second Enter comes while the first request is still held, and must not send another.
  await enter("Twitch channel");
  expect(button("Finding it…").disabled).toBe(true);
  await answer(NOT_REACHED);
  const fields = { nebulaId: aNebula().id, ping: null, message: "" };
  // The channel goes out as typed, with its leading space, as finding it is left to the server.
  const wish = { site: "twitch", channel: " x", ...fields, watchNebulaId: "reeds" };
  expect([sent(), alerts(), field("Twitch channel").value]).toEqual([
    [["POST", PATH, wish]],
    [NOT_REACHED.message],
    " x",
  ]);

  // It closes when the list has the channel, and a video is watched where it is posted.
  await settle(() => fireEvent.click(screen.getByRole("radio", { name: "YouTube" })));
  await type("YouTube channel", "@newts");
  // Answers the requests that follow, so the list shown after the sheet has closed comes from this
  // view.
  host.answers("constellations.request", ok(aView({ alerts: [anAlert()] })));
  await press("Add");
  expect([dialogs(), isShown("NewtCam on Twitch")]).toEqual([0, true]);
  // Index 1, because the refused request is still at index 0. Nothing but the site, the channel
  // and the watched nebula may differ from it.
  expect(sent()[1]?.[2]).toEqual({
    ...{ ...wish, site: "youtube", channel: "@newts" },
    watchNebulaId: null,
  });
});

test("Enter adds nothing again that was on its way when the sheet was closed", async () => {
  await open();
  await press("+ Add a channel");
  await type("Twitch channel", "newts");
  // Held across the closing and reopening of the sheet, so the Enter below falls while the first
  // request is still on its way.
  const answer = host.holds("constellations.request");
  await press("Add");
  await press("Cancel");
  await press("+ Add a channel");
  await enter("Twitch channel");
  await answer(NOT_REACHED);
  expect(sent()).toHaveLength(1);
});

test("what I can't see or could not pick stays chosen", async () => {
  const alert = anAlert({ site: "youtube", nebulaId: "hidden", ping: "gone" });
  const members = { nebulaId: aNebula().id, ping: "here", message: "Hi" };
  await open(aView({ alerts: [alert], members }));
  expect([isShown("a nebula"), isShown("pings @a role")]).toEqual([true, true]);
  expect(isShown("On · in #general · pings @here")).toBe(true);

  await press("Edit NewtCam on YouTube");
  expect([choices("Post in"), field("Post in").value]).toEqual([
    ["#general", "a nebula"],
    "hidden",
  ]);
  expect([choices("Ping"), field("Ping").value]).toEqual([
    ["No ping", "@Newt fan", "@a role"],
    "gone",
  ]);
  await type("Message", "New newts");
  await press("Save");
  // Only the message was typed. The nebula and the ping must go back unchanged, or saving would
  // quietly move the alert.
  const kept = { nebulaId: "hidden", ping: "gone", message: "New newts" };
  expect(sent()).toEqual([["PATCH", `${PATH}/alert`, kept]]);

  await press("Edit Members' streams");
  // "here" is not mine to pick in this view, but it is what is set, so it joins the list as the
  // unlisted one.
  expect([choices("Ping"), field("Ping").value]).toEqual([
    ["No ping", "@Newt fan", "@here"],
    "here",
  ]);
  await press("Turn off");
  expect(sent()[1]).toEqual(["PUT", `${PATH}/members`, { off: true }]);
});

test("a server that follows no site says so, and without a nebula to write in nothing is added", async () => {
  const sites = { twitch: false, kick: false, youtube: false, youtubeHandles: false };
  await open(aView({ sites, canPingEveryone: true }));
  await press("+ Add a channel");
  const radios = screen.getAllByRole<HTMLInputElement>("radio");
  // Pairs of checked and disabled. All three are disabled, and the last is checked even so.
  expect(radios.map(({ checked, disabled }) => [checked, disabled])).toEqual([
    [false, true],
    [false, true],
    [true, true],
  ]);
  expect(screen.getByText("Kick").title).toBe("Kick isn't set up on this server yet");
  expect(choices("Ping")).toEqual(["No ping", "@everyone", "@here", "@Newt fan", "@Keeper"]);
  await press("Cancel");
  expect(button("+ Add a channel").disabled).toBe(false);
  // Takes the text nebula away while the page is open. The button must follow without a new load
  // of the alerts.
  await tellConstellation({ ...pond, nebulas: [reeds] });
  expect(button("+ Add a channel").disabled).toBe(true);
});

test("a removal can be left alone, and ends only its own question", async () => {
  const other = anAlert({ id: "other", channelName: "Frogs" });
  await open(aView({ alerts: [anAlert(), other] }));
  await press("Remove NewtCam on Twitch");
  const answer = host.holds("constellations.request");
  await press("Remove");
  // Closes the question but not the request, so the item's buttons stay disabled until the answer
  // is in.
  await press("Cancel");
  expect(button("Edit NewtCam on Twitch").disabled).toBe(true);
  await press("Remove Frogs on Twitch");
  // The failure belongs to NewtCam, whose question is closed, so it is told in a toast. The open
  // question about Frogs must outlive it.
  await answer(NOT_REACHED);
  expect([isShown("Stop following Frogs?"), useToast.getState().toast]).toEqual([
    true,
    NOT_REACHED.message,
  ]);
  host.answers("constellations.request", ok(aView({ alerts: [anAlert()] })));
  await press("Remove");
  expect([isShown("Stop following Frogs?"), isShown("Frogs on Twitch")]).toEqual([false, false]);
});
