/*
 * Tests the dialog that starts or changes the shared video, and the check on preview pictures. The
 * host is a fake whose answers are either set ahead with answers, or held back with holds until
 * the test calls the function it got. Timers are fake, so the 350 ms between typing and asking can
 * be walked through to the millisecond.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { build } from "../../../../bridge/build";
import { openCalls } from "../../../../tests/pages/calls";
import { host, settle } from "../../../../tests/pages/host";
import { ok } from "../../../../tests/pages/mainScreen";
import { button, field, press, said, type, wait } from "../../../../tests/pages/person";
import { aConversation, aWatch } from "../../../../tests/records";
import { useToast } from "../../../foundation/toast";
import { useWatching } from "../watching";
import { pictureOf } from "./LinkPreview";
import { StartWatchDialog } from "./StartWatchDialog";

const LINK = "https://youtu.be/fireflies01";
const { callId } = aWatch();
const REFUSED = { ok: false, error: "invalid", message: "That video is private." } as const;
const started = ok({ callId, watch: aWatch(), serverNow: 0 });

const onClose = vi.fn();
const open = (changing = false) =>
  render(<StartWatchDialog changing={changing} onClose={onClose} />);
const paste = (link: string) => type("Video link", link);
const preview = () => said("status");

// What openCalls returns is handed on, and Vitest runs it after each test as the cleanup.
beforeEach(() => {
  vi.useFakeTimers();
  onClose.mockClear();
  const end = openCalls({ chats: [aConversation()] });
  useWatching.setState({ callId });
  return end;
});

// The second link is typed before the first is answered, and the late answer must not show under
// the new link.
test("shows what lies behind the link that stands there, whatever is answered late", async () => {
  open();
  const answerFirst = host.holds("watch.preview");
  await paste(` ${LINK}`);
  await wait(350);
  const answerSecond = host.holds("watch.preview");
  await paste("https://kick.com/moss");
  await wait(349);
  await answerFirst(ok({ title: "Fireflies at dusk" }));
  // At 349 ms the second link hasn't been asked for yet, so one call stands in the list. Live
  // shows already, because it is read from the link and not from the answer.
  expect([preview(), host.calls("watch.preview")]).toEqual(["Looking it up…Live", [[` ${LINK}`]]]);
  await wait(1);
  await answerSecond(ok({ title: "Moss, live", channel: "Hazel" }));
  expect(preview()).toBe("Moss, liveHazel · Live");
  // No link can be read from this, so the preview goes and the field is marked.
  await paste("kick");
  expect([preview(), field("Video link").getAttribute("aria-invalid")]).toEqual([
    undefined,
    "true",
  ]);
});

test("a video that has no preview can be started all the same, once", async () => {
  open();
  host.answers("watch.preview", REFUSED);
  await paste(` ${LINK} `);
  await wait(350);
  expect([said("alert"), preview()]).toEqual([REFUSED.message, "YouTube videoYouTube"]);

  const answer = host.holds("watch.start");
  await settle(() => fireEvent.click(screen.getByLabelText("Only me")));
  await press("Start watching");
  // A second submit while the first is under way must not start the video again: the calls below
  // hold one entry, with the spaces around the link trimmed.
  await settle(() => fireEvent.submit(field("Video link")));
  expect([button("Starting…").disabled, field("Video link").readOnly]).toEqual([true, true]);
  await answer(started);
  expect(host.calls("watch.start")).toEqual([[callId, LINK, "starter"]]);
  expect(onClose).toHaveBeenCalledOnce();
});

test("tells why a video can't start, until another link is typed", async () => {
  open(true);
  host.answers("watch.preview", ok({ title: "Fireflies at dusk" }));
  host.answers("watch.start", REFUSED);
  await paste(LINK);
  await press("Watch this instead");
  // When changing, the choice isn't offered and everyone is sent.
  expect(host.calls("watch.start")).toEqual([[callId, LINK, "everyone"]]);
  expect([said("alert"), onClose.mock.calls]).toEqual([REFUSED.message, []]);
  await paste(`${LINK}?t=5`);
  expect(said("alert")).toBeUndefined();
});

test("closed while the video starts, it closes nothing else, and a refusal is still told", async () => {
  const { unmount } = open();
  await paste(LINK);
  const answer = host.holds("watch.start");
  await press("Start watching");
  unmount();
  await answer(REFUSED);
  expect(onClose).not.toHaveBeenCalled();
  // With the dialog gone, the refusal is told by a toast.
  expect(useToast.getState()).toEqual({ toast: REFUSED.message });
});

// In turn: a fitting picture, a wrong ending, a query string, and a host that only begins like the
// right one.
test.each([
  ["/vi/fireflies01/hqdefault.jpg", true],
  ["/vi/fireflies01/hqdefault.png", false],
  ["/vi/fireflies01/hqdefault.jpg?to=elsewhere", false],
  [".example.com/vi/fireflies01/hqdefault.jpg", false],
])("a picture at the pictures' host + %s: %s", (rest, isShown) => {
  const thumbnailUrl = `https://${build.videoPictureHost}${rest}`;
  expect(pictureOf({ title: "", thumbnailUrl })).toBe(isShown ? thumbnailUrl : null);
});
