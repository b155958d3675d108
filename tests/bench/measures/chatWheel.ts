// A wheel that never rests, from a chat's newest message to its first and back again. Older pages and
// pictures come from the server on the way.
import type { Locator } from "playwright-core";
import { paint } from "../../../dev/server/media/paint";
import { messageList, messageRows, openChat } from "../../app/support/conversation";
import { signIn } from "../../app/support/steps";
import { addChatWith, addManyChats, openEmptyPage, startWithProbe } from "../chats";
import type { Bench, Figure, Measure } from "../measure";

const MESSAGES = 5000;
const PLAIN_LINES = 7000;
const PHOTO_MESSAGES = 300;
const PHOTO_SIZE = { width: 720, height: 540 };
const POINTER = { x: 700, y: 300 };
const NOTCH = 120;
/** Pixels a second: a notch in every frame, some ten screens a second. */
const SPEED = 60 * NOTCH;
/** How far one spin of the wheel goes. The next follows at once. */
const SPIN = 2 * SPEED;
const SLOW_FRAME_MS = 32;
const GIVE_UP_MS = 120_000;

/**
 * Runs in the page, until the row with that id is in sight. A frame is blank where rows end in sight.
 * It times from start to start: under a wheel, a task at a frame's end may wait for the next one too.
 */
function watchFrames(list: HTMLElement, goalId: string) {
  const watch = { isOver: false, frames: [] as number[], blank: 0 };
  void (async () => {
    const sight = list.getBoundingClientRect();
    await new Promise(requestAnimationFrame);
    let frameAt = performance.now();
    while (!watch.isOver) {
      await new Promise(requestAnimationFrame);
      watch.frames.push(performance.now() - frameAt);
      frameAt = performance.now();
      const rows = list.querySelector("ol")?.parentElement as HTMLElement;
      const { top, bottom } = rows.getBoundingClientRect();
      if (top <= sight.top && bottom >= sight.bottom - 1) continue;
      const drawn = [...rows.querySelectorAll<HTMLElement>("[data-message-id]")];
      if (drawn.at(top > sight.top ? 0 : -1)?.dataset.messageId === goalId) watch.isOver = true;
      else watch.blank++;
    }
  })();
  return watch;
}

/** The browser turns the wheel itself, and does not wait for a page that is slow. */
async function wheelTo(list: Locator, goalId: string, way: "up" | "down") {
  const cdp = await list.page().context().newCDPSession(list.page());
  const spin = (distance: number) =>
    cdp.send("Input.synthesizeScrollGesture", {
      ...POINTER,
      gestureSourceType: "mouse",
      speed: SPEED,
      yDistance: way === "up" ? distance : -distance,
    });

  // Away from the end at which it stands.
  await spin(3 * NOTCH);
  const watch = await list.evaluateHandle(watchFrames, goalId);
  const deadline = Date.now() + GIVE_UP_MS;
  while (!(await watch.evaluate(({ isOver }) => isOver))) {
    if (Date.now() > deadline) throw new Error("The wheel did not come to the end of the chat");
    await spin(SPIN);
  }
  return watch.jsonValue();
}

function addPhotoChat(bench: Bench) {
  const { server } = bench;
  const { friend, chat } = addChatWith(bench, "Suki", 0);
  for (let index = 0; index < PHOTO_MESSAGES; index++) {
    // Every fifth message is an album. The same bytes under another address are decoded anew.
    const attachments = Array.from({ length: index % 5 === 0 ? 4 : 1 }, () =>
      server.upload(friend, chat, "dusk.png", paint(`dusk ${index % 6}`, PHOTO_SIZE)),
    );
    server.say(friend, chat, "", { attachments });
  }
  return { friend, chat };
}

/** For as many frames as the long chat takes: a short run would miss the machine's own hiccups. */
async function wheelThroughEmpty(list: Locator): Promise<number[]> {
  await list.evaluate((root, length) => {
    const line = (id: number) => `<li><p data-message-id="${id}">Line ${id}</p></li>`;
    root.innerHTML = `<div><ol>${Array.from({ length }, (_, id) => line(id)).join("")}</ol></div>End`;
    root.style.cssText = "position: fixed; inset: 0; overflow: auto; background: white";
  }, PLAIN_LINES);
  const down = await wheelTo(list, `${PLAIN_LINES - 1}`, "down");
  const up = await wheelTo(list, "0", "up");
  return [...down.frames, ...up.frames];
}

const countSlow = (frames: number[]) => frames.filter((time) => time > SLOW_FRAME_MS).length;

const figuresOf = (what: string, frames: number[], blank: number, empty: number[]): Figure[] => [
  { what: `${what}: a frame`, unit: "ms", samples: frames, empty },
  {
    what: "  the longest",
    unit: "ms",
    samples: [Math.max(...frames)],
    empty: [Math.max(...empty)],
  },
  {
    what: `  frames over ${SLOW_FRAME_MS} ms, of ${frames.length}`,
    unit: "",
    samples: [countSlow(frames)],
    empty: [countSlow(empty)],
    budget: { worst: countSlow(empty) },
  },
  { what: "  frames with blank rows", unit: "", samples: [blank], budget: { worst: 0 } },
];

export const measure: Measure = async (bench) => {
  addManyChats(bench);
  const chats = {
    "wheel through 5,000 messages": addChatWith(bench, "Milo", MESSAGES),
    "wheel through 300 messages of photos": addPhotoChat(bench),
  };
  const page = await startWithProbe(bench);
  await signIn(page, bench.me);

  const ways = [];
  for (const [what, { friend, chat }] of Object.entries(chats)) {
    await openChat(page, friend.displayName);
    await messageRows(page).first().waitFor();
    const up = await wheelTo(messageList(page), chat.messages[0]?.id ?? "", "up");
    const down = await wheelTo(messageList(page), chat.messages.at(-1)?.id ?? "", "down");
    ways.push({ what, frames: [...up.frames, ...down.frames], blank: up.blank + down.blank });
  }
  const hasPhoto = await messageRows(page)
    .last()
    .getByRole("img", { name: "dusk.png" })
    .evaluate((photo: HTMLImageElement) => photo.naturalWidth > 0);
  if (!hasPhoto) throw new Error("The photos did not load");

  const plain = await wheelThroughEmpty((await openEmptyPage(page, bench)).locator("#root"));
  return ways.flatMap(({ what, frames, blank }) =>
    figuresOf(what, frames, blank, plain.slice(0, frames.length)),
  );
};
