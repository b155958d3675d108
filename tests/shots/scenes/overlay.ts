/*
 * Stages the game overlay in a Windows copy of the app and hands back its page, ready for a
 * picture. play starts the app and a game, then waits for the overlay's own page. After that, talk
 * and pin act in the main window through window.nimbro, and what they send shows in the overlay.
 * fill builds the closed scenes on these steps, open the opened ones. Scenes return the overlay's
 * page, because props.page is a different window.
 */
import type { Page } from "playwright-core";
import type { OverlayChanges, OverlayVoice } from "../../../bridge/records/Overlay";
import { liveAmongFriends } from "../../../dev/server/demoWorld/life";
import { arrive, button } from "../../app/support/steps";
import type { Props, Scenes } from "../scene";

/** A valley at noon or by night, in place of the game that lies behind the window. */
const GAME = {
  light: "linear-gradient(#8fd0ff, #f4fbff 45%, #ffffff 52%, #cfe8a2 53%, #8fbf58)",
  dark: "linear-gradient(#05070f, #101a30 45%, #22304a 52%, #0c1512 53%, #040706)",
};

interface Play {
  page: Page;
  main: Page;
  people: ReturnType<typeof liveAmongFriends>["people"];
  chats: ReturnType<typeof liveAmongFriends>["chats"];
  open: () => Promise<void>;
}

/** Starts a game beside the app, with the overlay over it. Only Windows has one. */
async function play(
  { page: first, server, me, start }: Props,
  changes: OverlayChanges = {},
): Promise<Play> {
  const { people, chats } = liveAmongFriends(server, me);
  const app = await start({ platform: "win32", signedIn: me, computer: "gaming" });
  const main = app.page;
  await arrive(main, me);
  // Listening starts before the game does: a page event that fires with nobody waiting is lost.
  // The promise is awaited only after the settings have changed.
  const opened = app.context.waitForEvent("page");
  await app.system.startProgram("GW2-64.exe", "Guild Wars 2");
  // It looks for games whenever the settings change.
  await main.evaluate((changes) => window.nimbro.overlay.set(changes), changes);
  const page = await opened;
  await page.waitForURL(/#overlay$/);
  // The theme comes from the first page. Only "dark" picks the night; any other value, or none,
  // gives noon.
  const isDark = await first.evaluate(() => document.documentElement.dataset.theme === "dark");
  // The callback runs in the browser and can't see GAME, so the chosen gradient is handed over as
  // its argument.
  await page.evaluate(
    (game) => {
      document.documentElement.style.background = game;
    },
    GAME[isDark ? "dark" : "light"],
  );
  await page.getByText("Nimbro overlay is on.").waitFor();
  return {
    page,
    main,
    people,
    chats,
    // Done once the close button shows, so a caller can look for the opened overlay's contents
    // straight away.
    async open() {
      await app.system.pressGlobalKey("Shift+`");
      await button(page, "Close overlay").waitFor();
    },
  };
}

/** What the main window would tell of a call with some of them. */
const talk = ({ main }: Play, changes: Partial<OverlayVoice> = {}) =>
  main.evaluate(async (changes) => {
    const { overlay, auth, friends } = window.nimbro;
    const [me, lists] = await Promise.all([auth.me(), friends.list()]);
    // Throwing in the page rejects the evaluate, so the scene fails here instead of going on with
    // an empty call.
    if (!me || !lists.ok) throw new Error("Nobody is there");
    // A friend missing from the list is left out silently, and the order is that of the list, not
    // of these names.
    const others = lists.data.friends.filter(({ username }) =>
      ["suki", "juniper", "kofi"].includes(username),
    );
    // Suki speaks and Kofi is muted. Wren is muted only when micOn is exactly false: fill passes
    // that, while open passes nothing and leaves Wren's microphone on. The changes are spread
    // last, so they win over every default above them.
    overlay.sendVoice({
      title: "Slow Walkers",
      kind: "group",
      people: [me, ...others].map(({ id, displayName, avatarVersion, username }) => ({
        id,
        displayName,
        avatarVersion,
        speaking: username === "suki",
        muted: username === "kofi" || (username === "wren" && changes.micOn === false),
        me: id === me.id,
      })),
      micOn: true,
      sharing: false,
      connected: true,
      ...changes,
    });
  }, changes);

const pin = ({ main }: Play, chat: { id: string }) =>
  main.evaluate((pinnedChat) => window.nimbro.overlay.set({ pinnedChat }), chat.id);

/** All that can lie over a game at once. */
async function fill(props: Props, changes?: OverlayChanges): Promise<Play> {
  const playing = await play(props, changes);
  const { page, people, chats } = playing;
  await talk(playing, { micOn: false });
  await pin(playing, chats.gameNight);
  // Said on the server after the chat is pinned. Waiting for its words proves that it has reached
  // the overlay.
  props.server.say(people.milo, chats.milo, "Bread is out 🍞 Save me a seat, I'm ten minutes away");
  await page.getByText("Save me a seat").waitFor();
  return playing;
}

/**
 * Makes a scene rather than running one. "overlay-closed-thin", for one, starts play with {
 * corner: "top-right", opacity: 40 }.
 */
const inCorner =
  (corner: OverlayChanges["corner"], changes?: OverlayChanges) => async (props: Props) =>
    (await fill(props, { corner, ...changes })).page;

const DISPLAY = { width: 1920, height: 1080 };

/**
 * The size is set while the overlay is still closed, so it opens already laid out for it. With
 * inCall false, talk is skipped and no voice state is sent.
 */
async function open(props: Props, { inCall = true, size = DISPLAY } = {}): Promise<Play> {
  const playing = await play(props);
  await playing.page.setViewportSize(size);
  if (inCall) await talk(playing);
  await playing.open();
  await playing.page.getByRole("log").waitFor();
  return playing;
}

export const scenes: Scenes = {
  "overlay-closed": inCorner("top-left"),
  "overlay-closed-thin": inCorner("top-right", { opacity: 40 }),
  "overlay-closed-photos": inCorner("bottom-left", { voice: "photos" }),
  "overlay-closed-talking": inCorner("bottom-right", { voice: "talking" }),

  async "overlay-open"(props) {
    const { page } = await open(props);
    await page.getByRole("button", { name: "Thursday Lanterns" }).click();
    await page.getByRole("log").getByText("write down the riddle").waitFor();
    return page;
  },

  async "overlay-open-ringing"(props) {
    // Without a call of Wren's own under way, Juniper's call is left to ring until it is answered.
    const { page, people, chats } = await open(props, { inCall: false });
    props.server.startCall(people.juniper, chats.juniper);
    await button(page, "Answer").waitFor();
    return page;
  },

  async "overlay-open-narrow"(props) {
    const { page } = await open(props, { size: { width: 1100, height: 700 } });
    return page;
  },
};
