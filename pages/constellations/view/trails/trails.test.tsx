import { fireEvent, screen } from "@testing-library/react";
import { useState } from "react";
import { beforeEach, expect, test } from "vitest";
import type { Thread } from "../../../../bridge/records/constellations/Thread";
import { aConstellation, aNebula, aThread } from "../../../../tests/constellationRecords";
import { openIn } from "../../../../tests/pages/constellation";
import { host, settle } from "../../../../tests/pages/host";
import { ok } from "../../../../tests/pages/mainScreen";
import { button, isShown, press } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { aMessage, aUser } from "../../../../tests/records";
import { until } from "../../../../tests/until";
import { closeThread, openThread, useBeside } from "../beside";
import { TrailPanel } from "./TrailPanel";
import { TrailsButton } from "./TrailsButton";
import { useTrails } from "./useTrails";

const requests = () => host.calls("constellations.request").map(([method]) => method);

beforeEach(() => {
  signIn();
  closeThread();
});

function Panel() {
  const opened = useBeside(({ thread }) => thread);
  return opened && <TrailPanel nebula={aNebula()} opened={opened} />;
}

async function open(changes: Partial<Thread>, me: { permissions?: string[] } = {}) {
  const { me: mine } = aConstellation();
  await openIn(<Panel />, aConstellation({ me: { ...mine, ...me } }));
  const thread = aThread(changes);
  host.answers("constellations.request", ok({ thread, parent: null }));
  await settle(() => openThread(aConstellation().id, thread));
}

test.each<[string, Partial<Thread>, { permissions?: string[] }, boolean]>([
  ["1 reply · started by you", { authorId: aUser().id }, {}, true],
  [
    "2 replies · started by Theo Lindqvist",
    { replyCount: 2 },
    { permissions: ["deleteMessages"] },
    true,
  ],
  ["1 reply · started by someone", { authorId: "gone" }, {}, false],
])("a trail with %s may be changed by its author and the staff", async (about, thread, me, may) => {
  await open(thread, me);
  screen.getByText(new RegExp(`${about}$`));
  await press("Trail options");
  expect([
    screen.queryAllByRole("menuitem").map(({ textContent }) => textContent),
    isShown("Only who started it or staff can change it."),
  ]).toEqual([may ? ["Rename trail", "Close trail", "Delete trail"] : [], !may]);
});

test("a new name counts as it was typed, and one of blanks not at all", async () => {
  await open({ authorId: aUser().id });
  async function rename(name: string) {
    await press("Trail options");
    await settle(() => fireEvent.click(screen.getByRole("menuitem", { name: "Rename trail" })));
    const field = screen.getByLabelText("Trail name");
    fireEvent.change(field, { target: { value: name } });
    await settle(() => fireEvent.keyDown(field, { key: "Enter" }));
    expect(screen.queryByLabelText("Trail name")).toBeNull();
  }
  await rename("  ");
  expect(requests()).not.toContain("PATCH");
  await rename(" Eggs ");
  expect(host.calls("constellations.request").at(-1)?.at(2)).toEqual({ title: " Eggs " });
});

/** Once the constellation is known. */
function Late() {
  const [isOpen, setOpen] = useState(false);
  if (isOpen) return <TrailsButton nebulaId={aNebula().id} />;
  return (
    <button type="button" onClick={() => setOpen(true)}>
      Open
    </button>
  );
}

test("the list counts up to 30, and loads again when the line is back", async () => {
  const listed = (length: number) => {
    const threads = Array.from({ length }, (_, at) => aThread({ id: `${at}` }));
    host.answers("constellations.request", ok({ threads, hasMore: false }));
  };
  await openIn(<Late />);
  listed(29);
  await press("Open");
  await until(() => button("Trails · 29"));
  listed(30);
  await host.sends({ type: "connection", connected: true });
  await until(() => button("Trails · 30+"));
});

function Starter() {
  const { onStartThread } = useTrails(aNebula(), null);
  return (
    <button type="button" onClick={() => onStartThread?.(aMessage())}>
      Start
    </button>
  );
}

test("a trail starts once however often one presses, and opens only beside its nebula", async () => {
  const openedAfter = async (leaves: boolean) => {
    const { unmount } = await openIn(<Starter />);
    const before = requests().length;
    const answer = host.holds("constellations.request");
    await press("Start");
    await press("Start");
    expect(requests().slice(before)).toEqual(["POST"]);
    if (leaves) unmount();
    await answer(ok({ thread: aThread() }));
    unmount();
    return useBeside.getState().thread?.thread.id;
  };
  expect([await openedAfter(true), await openedAfter(false)]).toEqual([undefined, aThread().id]);
});
