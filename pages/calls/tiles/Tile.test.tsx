/*
 * Tests what a call tile shows and when it redraws, against a made-up media room in the real call
 * store. Each test fills the store through `openCall`, draws tiles, then changes the people in
 * `there` and looks at the result. Those people are mutable objects shared with the room, so a
 * change to them reaches the tiles only once `countTick` has told the store. The last test needs
 * no call and draws `TrackVideo` by itself.
 */
import { fireEvent, render, screen, within } from "@testing-library/react";
import type { Participant, Room, VideoTrack } from "livekit-client";
import { Profiler } from "react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { User } from "../../../bridge/records/User";
import { member } from "../../../tests/pages/calls";
import { settle } from "../../../tests/pages/host";
import { aSession } from "../../../tests/pages/signIn";
import { aCall, aCurrentCall, aUser } from "../../../tests/records";
import { startSession } from "../../foundation/answers/session";
import { countTick, useCalls } from "../basics/store";
import { Tile } from "./Tile";
import { TrackVideo } from "./TrackVideo";

const me = aUser();
/**
 * Eight names, which with `me` make the call of nine.
 */
const NAMES = [
  "Theo Lindqvist",
  "Suki Moss",
  "Ines Duarte",
  "Bo",
  "Jonah",
  "Priya",
  "Lars",
  "Wren",
];
const others: User[] = NAMES.map((displayName, index) =>
  aUser({ id: `person-${index}`, displayName, username: `person${index}` }),
);
/**
 * The defaults only satisfy the types, as an item taken from an array may be undefined; with eight
 * others they are not used.
 */
const [theo = me, suki = me] = others;

/** Those in the media room, and what they do. */
let there: Map<string, { isSpeaking: boolean; isMicrophoneEnabled: boolean }>;

let end: () => void;
// Session and room are made anew for each test, so that one which mutes or removes somebody leaves
// the next alone.
beforeEach(() => {
  end = startSession(aSession(me));
  there = new Map(
    [me, ...others].map(({ id }) => [id, { isSpeaking: false, isMicrophoneEnabled: true }]),
  );
});
afterEach(() => end());

/**
 * `Object.assign` writes into the object held in `there` and returns that same one, so later
 * changes to `isSpeaking` or the microphone show in the room. A copy would cut that link. Without
 * publications, nobody has a camera or a shared screen.
 */
const participant = (id: string) =>
  Object.assign(there.get(id) ?? {}, { getTrackPublications: () => [] }) as unknown as Participant;

/**
 * Everybody in `people` becomes a joined member, but only those still in `there` get a remote
 * participant. `me` is the local participant and need not be in the list.
 */
function openCall(people: readonly User[], kind: "dm" | "group" = "group"): void {
  const remote = people.filter(({ id }) => there.has(id)).map(({ id }) => [id, participant(id)]);
  const room = { state: "connected", localParticipant: participant(me.id) };
  const call = aCall({ status: "ongoing", members: people.map(({ id }) => member(id, "joined")) });
  useCalls.setState({
    room: { ...room, remoteParticipants: new Map(remote as [string, Participant][]) } as Room,
    current: aCurrentCall({ chat: { kind, title: "Night walks", people }, call }),
  });
}

/**
 * Whoever is not named falls silent, so each call gives the full set of speakers.
 */
const speak = (...ids: string[]) =>
  settle(() => {
    for (const [id, state] of there) state.isSpeaking = ids.includes(id);
    // The objects were changed in place, which the store can't notice by itself.
    countTick();
  });

const actions = { full: false, onFull: () => {} };

test("in a call of nine, somebody who begins to speak redraws their tile alone", async () => {
  openCall(others);
  const drawn: string[] = [];
  render(
    [me, ...others].map((person) => (
      <Profiler key={person.id} id={person.displayName} onRender={(name) => drawn.push(name)}>
        <Tile person={person} face={64} />
      </Profiler>
    )),
  );
  // Forgets the first drawing of all nine, so that only redraws count.
  drawn.length = 0;
  await speak(theo.id);
  // Compared as a set, since the tile may draw more than once; what matters is that no other name
  // is there.
  expect(new Set(drawn)).toEqual(new Set([theo.displayName]));
  expect(screen.getByRole("figure", { name: "Theo" }).textContent).toContain("Theo· talking");

  drawn.length = 0;
  // The same speaker again: the tick runs the selectors, but their results are equal, so not even
  // Theo's tile may redraw.
  await speak(theo.id);
  expect(drawn).toEqual([]);
});

test("I and those who are muted speak without being said to talk", async () => {
  openCall(others);
  // Works after `openCall` because the room holds this same object.
  Object.assign(there.get(theo.id) ?? {}, { isMicrophoneEnabled: false });
  render([me, theo].map((person) => <Tile key={person.id} person={person} face={64} />));
  await speak(me.id, theo.id);
  expect(screen.queryByText("· talking")).toBeNull();
  expect(within(screen.getByRole("figure", { name: "Theo" })).getByTitle("Muted")).toBeTruthy();
});

test("somebody who is rung has a status, and neither buttons nor a menu", () => {
  // Has to come before `openCall`, which would otherwise put Theo among the remote participants.
  there.delete(theo.id);
  openCall([theo, suki]);
  const { call } = useCalls.getState().current ?? {};
  const until = new Date(Date.now() + 30_000).toISOString();
  const members = [member(theo.id, "ringing", until), member(suki.id, "joined")];
  // `openCall` marks everybody as joined, so the members are replaced to leave Theo ringing for
  // another 30 seconds.
  useCalls.setState(({ current }) => ({
    current: current && { ...current, call: call ? { ...call, members } : null },
  }));
  const onMenu = vi.fn();
  render(
    [theo, suki].map((person) => (
      <Tile key={person.id} person={person} face={96} actions={actions} onMenu={onMenu} />
    )),
  );
  // The figures come in document order, the order of the array above: Theo, then Suki.
  const [rung, joined] = screen.getAllByRole("figure");
  if (!rung || !joined) throw new Error("Two tiles were drawn.");
  expect(within(rung).getByText("Ringing…")).toBeTruthy();
  expect(within(rung).queryByRole("button")).toBeNull();
  expect(within(joined).getByRole("button", { name: "Full screen Suki" })).toBeTruthy();

  fireEvent.contextMenu(rung, { clientX: 5, clientY: 6 });
  expect(onMenu).not.toHaveBeenCalled();
  fireEvent.contextMenu(joined, { clientX: 5, clientY: 6 });
  // This event carries no point, as when a menu is opened without a pointer; the menu is then
  // expected at 20, 20.
  fireEvent.contextMenu(joined);
  expect(onMenu.mock.calls).toEqual([
    [5, 6],
    [20, 20],
  ]);
});

test("a face stays until the first picture of its camera has come", () => {
  // Just enough of a track for `TrackVideo` to attach to; no picture ever arrives through it.
  const mediaStreamTrack = { label: "", getSettings: () => ({}) };
  const calls = { attach: vi.fn(), detach: vi.fn(), on: vi.fn(), off: vi.fn() };
  const track = { mediaStreamTrack, ...calls } as unknown as VideoTrack;
  const { container } = render(<TrackVideo track={track} poster="Theo's face" />);
  const video = container.querySelector("video");
  if (!video) throw new Error("There is no picture.");
  expect(container.textContent).toBe("Theo's face");

  // The sizes are read-only on a video element, so they are defined over it before the event that
  // makes the component read them.
  Object.defineProperties(video, { videoWidth: { value: 640 }, videoHeight: { value: 360 } });
  fireEvent.loadedMetadata(video);
  expect(container.textContent).toBe("");
});
