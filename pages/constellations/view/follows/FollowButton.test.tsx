/*
 * Opens the follow button on an announcement nebula with made-up targets and goes through the
 * dialog to its confirmation. What the server would say is put into the host, and the calls that
 * the host got are read back.
 */
import { fireEvent, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { aConstellation, aNebula } from "../../../../tests/constellationRecords";
import { openIn } from "../../../../tests/pages/constellation";
import { host, settle } from "../../../../tests/pages/host";
import { ok } from "../../../../tests/pages/mainScreen";
import { button, isShown, press, wait } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { FollowButton } from "./FollowButton";

const news = aNebula({ kind: "announcement", name: "newt-news" });
const target = (constellationId: string, ...nebulas: [id: string, following: boolean][]) => ({
  constellationId,
  name: constellationId,
  color: "ember",
  iconVersion: null,
  nebulas: nebulas.map(([id, following]) => ({ id, name: id, following })),
});

/**
 * The answer with the targets is set once the page is open, and wait(0) lets it come in before the
 * test goes on.
 */
async function open(...targets: ReturnType<typeof target>[]) {
  await openIn(<FollowButton nebula={news} />, aConstellation({ nebulas: [news] }));
  host.answers("constellations.request", ok({ targets }));
  await wait(0);
}

const choice = (label: string) => screen.getByLabelText<HTMLSelectElement>(label);
const choose = (label: string, value: string) =>
  settle(() => fireEvent.change(choice(label), { target: { value } }));
/**
 * With the dialog open, two buttons are called "Follow": the one that opened it and the one that
 * sends. The last is the one in the dialog.
 */
const followIn = () => screen.getAllByRole<HTMLButtonElement>("button", { name: "Follow" }).at(-1);

beforeEach(() => {
  signIn();
  vi.useFakeTimers();
});

test("each constellation offers its first free nebula, and keeps the one that was picked", async () => {
  await open(
    target("walks", ["gate", true], ["soup", false], ["routes", false]),
    target("rye", ["sourdough", false]),
    target("full", ["cellar", true]),
  );
  await press("Follow");
  const seen = [choice("Into nebula").value];
  await choose("Into nebula", "routes");
  for (const name of ["rye", "full", "walks"]) {
    await choose("Your constellation", name);
    // The button is disabled where no nebula is free, so "none" stands for that.
    seen.push(followIn()?.disabled ? "none" : choice("Into nebula").value);
  }
  // "gate" is followed already, so "walks" starts with "soup". "routes" is then picked, does not
  // exist in "rye" or "full", and is found again on the way back to "walks".
  expect(seen).toEqual(["soup", "sourdough", "none", "routes"]);

  await settle(() => fireEvent.click(followIn() as Element));
  // The last argument of the last request is its body.
  expect(host.calls("constellations.request").at(-1)?.at(-1)).toEqual({ targetNebulaId: "routes" });
  expect(isShown("New posts from Pond Watch will show up in #routes.")).toBe(true);
  expect(button("Done")).toBe(document.activeElement);
});

// With no targets the component draws nothing, not even the button.
test("who manages no nebulas is not asked", async () => {
  await open();
  expect(screen.queryByRole("button")).toBeNull();
});
