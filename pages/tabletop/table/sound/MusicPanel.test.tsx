import { fireEvent, screen } from "@testing-library/react";
import { expect, test } from "vitest";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { picksPicture, press } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { openAtTable } from "../../../../tests/pages/tabletop";
import { aTable, idOf } from "../../../../tests/tabletopRecords";
import { MusicPanel } from "./MusicPanel";

const track = (count: number, title: string) => ({
  id: idOf(count),
  title,
  fileId: idOf(count),
  durationSec: 187,
});
const MUSIC = {
  trackId: idOf(1),
  playing: false,
  position: 4,
  startedAt: 0,
  volume: 0.5,
  loop: true,
};

async function open() {
  signIn();
  const tracks = [track(1, "Rain"), track(2, "Drums")];
  const table = await openAtTable(<MusicPanel />, aTable({ myRole: "gm", music: MUSIC, tracks }));
  const sent = () => host.calls("campfire.request").at(-1)?.slice(1);
  return { ...table, sent, path: `/campfire/campaigns/${table.cf.getState().t.campaign.id}` };
}

test("the current track goes on from where it is, any other begins", async () => {
  const { sent, path } = await open();
  host.answers("campfire.request", ok({ music: MUSIC }));
  await press("Play Rain");
  expect(sent()).toEqual([`${path}/music`, { op: "play", trackId: idOf(1) }]);
  await press("Play Drums");
  expect(sent()).toEqual([`${path}/music`, { op: "play", trackId: idOf(2), position: 0 }]);
});

test("the table's volume is sent once it is let go, and goes back when that fails", async () => {
  const { sent, path } = await open();
  const volume = screen.getByLabelText<HTMLInputElement>("Table music volume");
  const calls = host.calls("campfire.request").length;
  const answer = host.holds("campfire.request");
  for (const value of ["0.6", "0.7"]) fireEvent.change(volume, { target: { value } });
  expect(host.calls("campfire.request")).toHaveLength(calls);
  await settle(() => fireEvent.pointerUp(volume));
  expect([volume.value, sent()]).toEqual(["0.7", [`${path}/music`, { op: "seek", volume: 0.7 }]]);
  await answer(NOT_REACHED);
  expect(volume.value).toBe("0.5");
});

test("a file without a name becomes a track all the same, and comes once", async () => {
  const { cf, sent, tells } = await open();
  picksPicture(".mp3", "audio/mpeg");
  host.answers("campfire.upload", ok({ id: idOf(3) }));
  const answer = host.holds("campfire.request");
  await press("Upload music");
  expect(sent()?.[1]).toEqual({ fileId: idOf(3), title: "Untitled track" });
  const made = track(3, "Untitled track");
  await tells("campfire:music", { music: MUSIC, tracks: [...cf.getState().t.tracks, made] });
  await answer(ok(made));
  expect(cf.getState().t.tracks.map(({ title }) => title)).toEqual([
    "Rain",
    "Drums",
    "Untitled track",
  ]);
});
