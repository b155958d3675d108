/*
 * Checks the boundaries around the app's page from inside the running app: what its bridge offers,
 * where it can go, which files, devices and windows it gets, and how little an embedded player can
 * do. Most attempts are made by code evaluated in the page, and the outcome is read either there
 * or from the simulated system, which notes windows, dialogs and addresses opened outside. The
 * contract serves as the list of what to expect, so an operation added to it is covered without a
 * change here.
 */
import { copyFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { pathToFileURL } from "node:url";
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { contract, type Nimbro } from "../../bridge/contract";
import { type Group, isMember, type Member } from "../../bridge/operation";
import { journey } from "./support/journey";

/**
 * Exists in the page only, so it may be used just inside functions and texts that are evaluated
 * there.
 */
declare const nimbro: Nimbro;

/**
 * Flattens the nested contract into pairs of path and member. A member getSettings in the group
 * app gives [["app", "getSettings"], member], and a member at the top has a path of one name.
 */
const membersOf = (group: Group, parents: string[] = []): [string[], Member][] =>
  Object.entries(group).flatMap(([name, entry]) =>
    isMember(entry) ? [[[...parents, name], entry]] : membersOf(entry, [...parents, name]),
  );

/** The name of the error with which each device or piece of knowledge is refused, or "granted". */
const permissionsOf = (page: Page) =>
  page.evaluate(async () => ({
    microphone: await navigator.mediaDevices.getUserMedia({ audio: true }).then(
      () => "granted",
      (error) => error.name,
    ),
    screen: await navigator.mediaDevices.getDisplayMedia().catch((error) => error.name),
    notifications: await Notification.requestPermission(),
    place: (await navigator.permissions.query({ name: "geolocation" })).state,
  }));

journey("the window comes up, and its page has the bridge and nothing more", async (stage) => {
  const { page, system } = await stage.start({ platform: "win32", dark: true });
  expect(await system.windows()).toMatchObject([{ title: "Nimbro", visible: true, focused: true }]);

  const found = await page.evaluate(async () => ({
    members: Object.keys(nimbro),
    platform: nimbro.platform,
    appearance: nimbro.app.initialAppearance,
    prefersDark: matchMedia("(prefers-color-scheme: dark)").matches,
    theme: (await nimbro.app.getSettings())?.theme,
    eventBehindAnAnswer: await nimbro.links.take().then(() => typeof window.event),
    ofNode: ["require", "process", "Buffer", "module"].filter((name) => name in window),
  }));
  expect(found).toEqual({
    members: Object.keys(contract),
    platform: "win32",
    appearance: { accent: "orange", dark: true },
    prefersDark: true,
    theme: "system",
    eventBehindAnAnswer: "undefined",
    ofNode: [],
  });

  // The refusals below are logged as errors, so they have to be allowed before they are provoked.
  stage.allowError(/Content Security Policy/);
  // The listener is added before the attempts, and the handle keeps its array in the page, as the
  // reports come in later.
  const refusals = await page.evaluateHandle(() => {
    const refused: string[] = [];
    addEventListener("securitypolicyviolation", (event) => refused.push(event.effectiveDirective));
    const script = Object.assign(document.createElement("script"), { text: "window.ran = true" });
    document.head.append(script);
    fetch("https://elsewhere.example/from-the-page", { mode: "no-cors" }).catch(() => {});
    new Image().src = "https://elsewhere.example/picture.png";
    return refused;
  });
  // One entry for each attempt: the fetch, the picture and the inline script. They are sorted
  // because the order of the reports is not fixed.
  await expect
    .poll(async () => (await refusals.jsonValue()).sort())
    .toEqual(["connect-src", "img-src", "script-src-elem"]);
});

journey("the page stays in its window, and gets only the permissions it needs", async (stage) => {
  const { page, context, system } = await stage.start();
  const home = page.url();

  // Neither a page of the server nor another file of the app may replace the page. Whether it
  // stayed is seen at the end, where its address must still be the first one.
  for (const address of [`${stage.server.origin}/status`, new URL("../main/start.js", home).href]) {
    await page.evaluate((to) => location.assign(to), address);
  }
  await page.evaluate(() => {
    window.open("http://nimbro.example/plain");
    window.open("https://nimbro.example/opened");
    const link = { href: "https://nimbro.example/pressed", target: "_blank" };
    document.body.appendChild(Object.assign(document.createElement("a"), link)).click();
    document.body.lastChild?.remove();
  });
  // The plain http address is missing here: only https is handed on to the outside, from a call
  // and from a pressed link alike.
  await expect
    .poll(() => system.openedOutside())
    .toEqual(["https://nimbro.example/opened", "https://nimbro.example/pressed"]);

  expect(await permissionsOf(page)).toEqual({
    microphone: "granted",
    screen: "NotAllowedError",
    notifications: "denied",
    place: "denied",
  });
  expect(context.pages().map((each) => each.url())).toEqual([home]);
});

/** Whether a page gets hold of a file when it asks for it in this way. */
const gets = (page: Page, way: "fetch" | "img" | "script" | "iframe" | "worker", file: URL) =>
  page.evaluate(
    async ({ way, src }) => {
      // Any response counts as getting the file, since fetch rejects only when the request itself
      // fails.
      if (way === "fetch") return (await fetch(src).catch(() => null)) !== null;
      if (way === "worker") {
        // A worker reports no load, so the script must post a message for this to settle with
        // true.
        const worker = new Worker(src);
        return new Promise<boolean>((settle) => {
          worker.onmessage = () => settle(true);
          worker.onerror = () => settle(false);
        });
      }
      const element = Object.assign(document.createElement(way), { src });
      // The handlers are set before the element is added, so that no outcome can be missed and
      // leave the promise open.
      const loaded = await new Promise<boolean>((settle) => {
        element.onload = () => settle(true);
        element.onerror = () => settle(false);
        document.body.append(element);
      });
      // A frame loads the notice of its failure too, but nobody can look into that.
      const shown = !(element instanceof HTMLIFrameElement) || element.contentDocument !== null;
      element.remove();
      return loaded && shown;
    },
    { way, src: file.href },
  );

journey("the page loads the files that came with it, and no others", async (stage) => {
  const { page } = await stage.start();
  const ownPicture = new URL("twemoji/1f44b.svg", page.url());
  const picture = pathToFileURL(join(stage.dataFolder(), "wave.svg"));
  const script = pathToFileURL(join(stage.dataFolder(), "wave.js"));
  // The very same picture is put outside the app, so a refusal can only be due to where it lies
  // and not to what it is.
  copyFileSync(ownPicture, picture);
  writeFileSync(script, "postMessage('ran')");

  stage.allowError(/ERR_BLOCKED_BY_CLIENT|Content Security Policy/);
  // The first two rows show that these ways of asking work at all; without them the refusals below
  // would mean little.
  for (const [way, file, expected] of [
    ["fetch", ownPicture, true],
    ["img", ownPicture, true],
    ["fetch", picture, false],
    ["img", picture, false],
    ["script", script, false],
    ["worker", script, false],
    ["iframe", picture, false],
  ] as const) {
    expect(await gets(page, way, file), `${way} ${file}`).toBe(expected);
  }
});

journey("any other page gets the refused answer of every operation", async (stage) => {
  const { page, system } = await stage.start();
  const { username, password } = stage.server.addPerson({ username: "wren" });
  const { href } = new URL("update-card.html", page.url());
  await system.loadPage(href);
  await page.waitForURL(href);
  // Starting again with a link gives links.take something to hand over, so that an answer to the
  // wrong page could be told from a refusal.
  await system.startAgain(["nimbro://c/AbCdEf12"]);

  // With arguments that pass their checks, only the sender can be what is refused.
  const given: Record<string, unknown[]> = {
    "auth.login": [{ identifier: username, password, keepSignedIn: true }],
    "auth.checkUsername": ["milo"],
    "auth.forgotPassword": [username],
    "app.setSettings": [{ theme: "dark" }],
  };
  // The window is closed first, because a request for attention from this page must not bring it
  // back; the visible: false at the end shows that it did not.
  await system.closeWindow();
  await page.evaluate(() => nimbro.window.attention());

  for (const [path, member] of membersOf(contract)) {
    // Only members of this kind have an answer to compare.
    if (member.kind !== "ask") continue;
    const name = path.join(".");
    // The call is put together as text, for example nimbro.auth.checkUsername(...["milo"]).
    // Operations without an entry in the list above are called with no arguments.
    const answer = await page.evaluate(`nimbro.${name}(...${JSON.stringify(given[name] ?? [])})`);
    expect(answer, name).toStrictEqual(member.refused);
  }
  expect(await system.windows()).toMatchObject([{ visible: false }]);
  // The app's own page is granted the microphone, so the refusal here is due to the page that
  // asks.
  expect(await permissionsOf(page)).toMatchObject({ microphone: "NotAllowedError" });
});

/** It reports as soon as its own script runs. */
const PLAYER = `<!doctype html><script>
  nimbroHost.post({ ev: "loaded", done() {} });
  nimbroHost.post("a text");
</script>`;

/**
 * Put on the window of the page by the first evaluation below, so it can be used only in those
 * that follow.
 */
declare const view: Electron.WebviewTag;

journey("a page embeds the player page alone, which is kept to itself", async (stage) => {
  const player = `${stage.server.origin}/watch/player?site=kick`;
  stage.server.answer("GET /watch/player", 200, Buffer.from(PLAYER));
  const { page, system } = await stage.start();

  const heard = await page.evaluate(async (player) => {
    function embed(src: string) {
      const view = document.createElement("webview");
      return document.body.appendChild(Object.assign(view, { src, title: "Player" }));
    }
    // Another address on the same server must not load: of this view only about:blank is left
    // among the frames below.
    embed(player.replace("/player", "/elsewhere"));
    const heard: unknown[] = [];
    const view = embed(player);
    // Added in the same turn in which the view is put into the page, before any of its events can
    // fire.
    view.addEventListener("ipc-message", ({ channel, args }) => heard.push([channel, ...args]));
    view.addEventListener("dom-ready", () => heard.push("ready"));
    await new Promise((stopped) => view.addEventListener("did-stop-loading", stopped));
    return Object.assign(window, { view, heard }).heard;
  }, player);
  // The player posted twice, but the bare text is not passed on, and the object arrives without
  // its function. The message comes before "ready", so the host is there as soon as the player's
  // script runs.
  expect(heard).toEqual([["watch", { ev: "loaded" }], "ready"]);

  const found = await page.evaluate(async () => {
    // Listened for before the attempt to leave, since the end of loading could otherwise pass
    // unnoticed and the wait would never end.
    const stopped = new Promise((settle) => view.addEventListener("did-stop-loading", settle));
    view.executeJavaScript(`open("https://elsewhere.example/"); location.assign("/status")`);
    await stopped;
    return view.executeJavaScript(`(async () => {
      const microphone = navigator.mediaDevices.getUserMedia({ audio: true });
      return [location.href, typeof nimbro, await microphone.catch(({ name }) => name)];
    })()`);
  });
  // The player is still at its own address, has no bridge, and is refused the microphone that the
  // page around it would get.
  expect(found).toEqual([player, "undefined", "NotAllowedError"]);
  expect(page.frames().map((frame) => frame.url())).toEqual([page.url(), "about:blank", player]);
  expect(await system.openedOutside()).toEqual([]);
});

/** Without a press, it wants to save a file and open a window, and notes what it gets. */
const PUSHY_PLAYER = `<!doctype html><script>
  const href = URL.createObjectURL(new Blob(["You have won!"]));
  Object.assign(document.createElement("a"), { href, download: "prize.txt" }).click();
  document.title = "opened " + open("https://elsewhere.example/" + location.search);
</script>`;

journey("an embedded player saves nothing, and the page its own texts", async (stage) => {
  const player = `${stage.server.origin}/watch/player`;
  stage.server.answer("GET /watch/player", 200, Buffer.from(PUSHY_PLAYER));
  const { page, system } = await stage.start();
  await page.evaluate((player) => {
    for (const kind of ["iframe", "webview"]) {
      // The kind goes into the address, and the player adds it to the one it opens, so the two can
      // be told apart at the end.
      const frame = { src: `${player}?${kind}`, title: kind };
      document.body.append(Object.assign(document.createElement(kind), frame));
    }
  }, player);
  const players = () => page.frames().filter((frame) => frame.url().startsWith(player));
  // Polled, because the frames appear and set their titles in their own time. "null" is what open
  // gave back: neither got hold of a window.
  await expect
    .poll(() => Promise.all(players().map((frame) => frame.title())))
    .toEqual(["opened null", "opened null"]);

  await page.evaluate(() => {
    const href = URL.createObjectURL(new Blob(["One, two"]));
    Object.assign(document.createElement("a"), { href, download: "codes.txt" }).click();
  });
  // Exactly one dialog, for the page's own text. The players made their attempts earlier, so one
  // for prize.txt would be in this list as well.
  await expect
    .poll(() => system.saveDialogs())
    .toMatchObject([{ suggested: expect.stringContaining("codes.txt") }]);
  // The frame's address was handed on to the outside, while the one from the webview was dropped.
  expect(await system.openedOutside()).toEqual(["https://elsewhere.example/?iframe"]);
});
