// The <webview>s of one window: frames of its page that are web contents of their own to the host.
import type { CDPSession, Frame, Page } from "playwright-core";
import { inner } from "../api/offer";
import { destroyPage, type WebContents } from "../api/WebContents";
import { type AdmittedView, admitView, attachView } from "../api/webview";
import type { HostServices, PageServices } from "../page/services";
import { noteDownloads } from "./downloads";
import { ENTRANCE, guard } from "./guards";
import { viewServices } from "./hostServices";
import { type Line, openLine } from "./line";
import { startScripts } from "./startScripts";

type Tell = (name: string, details?: object) => void;

interface Embedder {
  contents: WebContents;
  platform: string;
  /** Gives the page an event for one of its views. */
  tell: PageServices["viewEvent"];
  onError(error: unknown): void;
}

/** As in Electron, a view also starts and stops loading when a frame within it does. */
async function passOnEvents(cdp: CDPSession, tell: Tell): Promise<void> {
  const loading = new Set<string>();
  const stopped = ({ frameId }: { frameId: string }) => {
    if (loading.delete(frameId) && loading.size === 0) tell("did-stop-loading");
  };
  cdp.on("Page.frameStartedLoading", ({ frameId }) => {
    if (loading.size === 0) tell("did-start-loading");
    loading.add(frameId);
  });
  cdp.on("Page.domContentEventFired", () => tell("dom-ready"));
  cdp.on("Page.loadEventFired", () => tell("did-finish-load"));
  cdp.on("Page.frameStoppedLoading", stopped);
  cdp.on("Page.frameDetached", stopped);
  cdp.on("Runtime.bindingCalled", ({ payload }) => tell("ipc-message", JSON.parse(payload)));
  await cdp.send("Page.enable");
  await cdp.send("Runtime.enable");
  const name: keyof Window = "tellEmbedder";
  await cdp.send("Runtime.addBinding", { name, executionContextName: "bridge" });
}

function showIn(view: WebContents, frame: Frame, cdp: CDPSession, line: Line, tell: Tell): void {
  view[inner].view = {
    async load(url) {
      const { errorText } = await cdp.send("Page.navigate", { url });
      if (!errorText) return;
      const errorDescription = errorText.replace("net::", "");
      const errorCode = errorDescription === "ERR_ABORTED" ? -3 : -2;
      const failure = { errorCode, errorDescription, validatedURL: url, isMainFrame: true };
      tell("did-fail-load", failure);
    },
    send: (channel, args) => line.tell("receive", channel, args),
    run: (script) => frame.evaluate(script),
    stop: () => void cdp.send("Page.stopLoading").catch(() => {}),
    // The window has these for all that it shows.
    zoom() {},
    resize: async () => {},
    crash() {},
  };
}

export function embeddedViews({ contents, platform, tell: tellPage, onError }: Embedder) {
  /** By the address at which each begins. */
  const admitted = new Map<string, AdmittedView>();
  const open = new Map<string, { frame: Frame; view: WebContents; end(): void }>();

  async function attach(address: string, frame: Frame, admission: AdmittedView): Promise<void> {
    const tell: Tell = (name, details = {}) => tellPage(address, name, details);
    await frame.waitForLoadState();
    const cdp = await frame.page().context().newCDPSession(frame);
    if (frame.isDetached()) return;

    const view = attachView(contents, admission);
    const line = openLine((document) => viewServices(view, document));
    function end(): void {
      open.delete(address);
      line.close();
      destroyPage(view);
      tell("destroyed");
    }
    open.set(address, { frame, view, end });

    const launch = { line: await line.address, platform, argv: [], headless: true };
    const { preload } = admission.preferences;
    for (const script of startScripts(launch, { preload, isView: true })) {
      await cdp.send("Page.addScriptToEvaluateOnNewDocument", script);
    }
    await guard(cdp, view, onError);
    await passOnEvents(cdp, tell);
    noteDownloads(cdp, view);
    showIn(view, frame, cdp, line, tell);
    await view.loadURL(admission.src);
  }

  const services: Pick<HostServices, "openView" | "runInView"> = {
    async openView(request) {
      const admission = admitView(contents, request);
      if (!admission) return null;
      const address = new URL(`${ENTRANCE}${admitted.size}`, admission.src).href;
      admitted.set(address, admission);
      return address;
    },
    runInView: async (address, script) => open.get(address)?.view.executeJavaScript(script),
  };

  function endAll(isOver: (frame: Frame) => boolean = () => true): void {
    for (const { frame, end } of open.values()) if (isOver(frame)) end();
  }

  return {
    services,
    endAll,
    /** The view in which a frame lies. */
    around(frame: Frame): WebContents | undefined {
      const views = [...open.values()];
      for (let each: Frame | null = frame; each; each = each.parentFrame()) {
        const found = views.find((view) => view.frame === each);
        if (found) return found.view;
      }
      return undefined;
    },
    follow(page: Page): void {
      page.on("framenavigated", (frame) => {
        const address = frame.url();
        const admission = admitted.get(address);
        if (!admission) return;
        attach(address, frame, admission).catch((error) => frame.isDetached() || onError(error));
      });
      page.on("framedetached", (gone) => endAll((frame) => frame === gone));
    },
  };
}
