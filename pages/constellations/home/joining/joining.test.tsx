import { fireEvent, render, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { REFUSED } from "../../../../bridge/records/ApiResult";
import { aConstellationCard } from "../../../../tests/constellationRecords";
import { host, settle } from "../../../../tests/pages/host";
import { ok } from "../../../../tests/pages/mainScreen";
import { button, field, press, said, type, wait } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { aFriend } from "../../../../tests/records";
import { until } from "../../../../tests/until";
import { closeJoining, openCreateJoin, useJoining } from "../../basics/ways/joining";
import { goTo, useConstellationsPhase } from "../../basics/ways/phase";
import { JoiningDialogs } from "./JoiningDialogs";

const NEXT = "Next: pick a starting point";
const { id, name, color, iconVersion } = aConstellationCard();

beforeEach(() => {
  vi.useFakeTimers();
  signIn();
  goTo(null);
  render(<JoiningDialogs />);
});

const choose = (name: RegExp) =>
  settle(() => fireEvent.click(screen.getByRole("button", { name })));
const tagField = () => screen.getByRole<HTMLInputElement>("textbox", { name: "Genre tags" });
const hit = (key: string, more = {}) =>
  settle(() => fireEvent.keyDown(tagField(), { key, ...more }));
const typeTag = (value: string) =>
  settle(() => fireEvent.change(tagField(), { target: { value } }));
const tags = () =>
  screen.queryAllByRole("button", { name: /^Remove/ }).map(({ textContent }) => textContent);

/** The last request: method, path and body. */
const sent = () => host.calls("constellations.request").at(-1);

const pickPicture = (type: string, size: number) =>
  settle(() => {
    const input = document.querySelector('input[type="file"]') as HTMLInputElement;
    const files = [new File([new Uint8Array(size)], "icon", { type })];
    fireEvent.change(input, { target: { files } });
  });

test("the details are asked for in turn, and only what the directory lists is sent", async () => {
  await settle(() => openCreateJoin("create"));
  expect(document.activeElement).toBe(field("Name"));
  await type("Name", "  ");
  await choose(/^Public,/);
  await press(NEXT);
  expect(said("alert")).toBe("Give your constellation a name.");
  await type("Name", " Moth Club ");
  await press(NEXT);
  expect(said("alert")).toBe("Pick what kind of constellation it is, so people can find it.");
  await settle(() => fireEvent.change(field("Kind"), { target: { value: "art" } }));
  await type("Description Shown in the directory", " Moths. ");
  await typeTag("#Moths");
  await hit("Enter");
  await press(NEXT);

  expect(document.activeElement).toBe(screen.getByRole("button", { pressed: true }));
  host.answers("constellations.request", REFUSED);
  await press("Create Gaming squad");
  const wish = { name: "Moth Club", template: "gaming", type: "art" };
  const listed = { visibility: "approval", tags: ["moths"], description: "Moths." };
  expect([sent()?.[2], said("alert")]).toEqual([{ ...wish, ...listed }, REFUSED.message]);

  await press("Back");
  expect([said("alert"), field("Name").value]).toEqual([undefined, " Moth Club "]);
  await choose(/^Invite only/);
  await press(NEXT);
  await choose(/^Start empty/);
  await press("Create Start empty");
  const unlisted = { visibility: "invite", tags: [], description: null };
  expect(sent()?.[2]).toEqual({ ...wish, template: "blank", ...unlisted });
});

test("a constellation opens once it has its picture, also where that is refused", async () => {
  await settle(() => openCreateJoin("create"));
  await type("Name", "Moth Club");
  await pickPicture("image/bmp", 3);
  expect(said("alert")).toBe("Pick a JPG, PNG, WebP or GIF picture.");
  await pickPicture("image/png", 8 * 1024 * 1024 + 1);
  expect(said("alert")).toBe("Pictures can be up to 8 MB.");
  vi.useRealTimers();
  await pickPicture("image/gif", 3);
  await until(() => expect(button("Choose an icon").querySelector("img")).not.toBeNull());
  await press(NEXT);
  host.answers("constellations.request", ok({ constellation: { id } }));
  const upload = host.holds("constellations.setIcon");
  await press("Create Gaming squad");
  // Whoever closes the dialog now still gets both.
  await settle(() => useJoining.setState({ dialog: null }));
  expect(host.calls("constellations.setIcon")).toEqual([
    [id, expect.any(ArrayBuffer), "image/gif", "icon"],
  ]);
  expect(useConstellationsPhase.getState().place).toBeNull();
  await upload(REFUSED);
  expect(useConstellationsPhase.getState().place).toEqual({ constellationId: id, nebulaId: null });
});

test("what is on its way can't be made again from a dialog that was closed meanwhile", async () => {
  const open = () => settle(() => openCreateJoin("create"));
  const next = () => button(NEXT).disabled;
  await open();
  await type("Name", "Moth Club");
  await press(NEXT);
  const answer = host.holds("constellations.request");
  await press("Create Gaming squad");
  await settle(closeJoining);
  await open();
  const rests = [next()];
  await type("Name", "Moth Nights");
  rests.push(next());
  await type("Name", "Moth Club");
  await answer(REFUSED);
  expect([...rests, next(), field("Name").value]).toEqual([true, false, false, "Moth Club"]);
});

test("a tag is added once, by Enter, by a comma or on the way out, and five are the most", async () => {
  await settle(() => openCreateJoin("create"));
  await choose(/^Public L/);
  await typeTag("Moths");
  await hit("Enter", { isComposing: true });
  expect(tags()).toEqual([]);
  for (const tag of ["Moths", "#moths", "tea", "ink"]) {
    await typeTag(tag);
    await hit(",");
  }
  await typeTag("night");
  await settle(() => fireEvent.blur(tagField()));
  await typeTag("oh!");
  await hit("Enter");
  expect([tags(), tagField().value, said("alert")]).toEqual([
    ["#moths", "#tea", "#ink", "#night"],
    "oh!",
    "Tags use letters and numbers, up to 20 characters.",
  ]);
  for (const tag of ["owls", "newts"]) {
    await typeTag(tag);
    await hit("Enter");
  }
  expect([tags().length, tagField().value, said("alert")]).toEqual([5, "newts", "Up to 5 tags."]);
  await typeTag("");
  await hit("Backspace");
  await hit("Backspace", { repeat: true });
  await press("Remove tea");
  expect([tags(), document.activeElement]).toEqual([["#moths", "#ink", "#night"], tagField()]);
});

test("an invite joins what its preview shows, and nothing while another is looked up", async () => {
  const INVITE = "Invite link or code";
  const preview = { id, name, color, iconVersion, memberCount: 1, friends: [aFriend()] };
  await settle(() => openCreateJoin("join"));
  await type(INVITE, "not a code");
  expect([said("alert"), button("Join").disabled]).toEqual([
    "That doesn't look like a Nimbro invite.",
    true,
  ]);
  const first = host.holds("constellations.request");
  await type(INVITE, "AbC123");
  await wait(250);
  expect(sent()?.[1]).toBe("/constellations/links/AbC123");
  await type(INVITE, "Xyz789");
  await first(ok({ constellation: preview }));
  expect([said("status"), button("Join").disabled]).toEqual([undefined, true]);
  host.answers("constellations.request", ok({ constellation: preview }));
  await wait(250);
  expect(said("status")).toContain("1 member · Theo is in it");

  host.answers("constellations.request", REFUSED);
  await press("Join");
  expect([sent()?.slice(0, 2), said("alert")]).toEqual([
    ["POST", "/constellations/links/Xyz789/join"],
    REFUSED.message,
  ]);
  host.answers("constellations.request", ok({ constellation: { ...preview, joined: true } }));
  await type(INVITE, "AbC123");
  await wait(250);
  const asked = host.calls("constellations.request").length;
  await press("Open");
  expect([useJoining.getState().dialog, useConstellationsPhase.getState().place]).toEqual([
    null,
    { constellationId: id, nebulaId: null },
  ]);
  // The cards are loaded anew, and nothing is joined.
  expect(
    host
      .calls("constellations.request")
      .slice(asked)
      .map(([method]) => method),
  ).not.toContain("POST");
});
