import { type BrowserWindow, offerTitle } from "../api/BrowserWindow";
import { receiveAsk, receiveTell } from "../api/ipcMain";
import { inner } from "../api/offer";
import { askScheme } from "../api/protocol";
import { requestCapture, requestPermission } from "../api/session";
import { type Frame, finishLoading, type WebContents } from "../api/WebContents";
import type { HostServices } from "../page/services";

type Common = "invoke" | "send" | "useDevices" | "captureScreen";

/** Turns what one document says into what the host hears from Electron. */
const pageServices = (sender: WebContents, frame: Frame): Pick<HostServices, Common> => {
  const message = () => ({ sender, senderFrame: frame.isDestroyed() ? null : frame });
  return {
    invoke: (channel, args) => receiveAsk(message(), channel, args),
    send: (channel, args) => receiveTell(message(), channel, args),
    useDevices: (types) => requestPermission(sender, frame.url, "media", types),
    captureScreen: async (audioRequested) =>
      (await requestPermission(sender, frame.url, "display-capture"))
        ? requestCapture(sender, { frame, audioRequested })
        : null,
  };
};

/** For a document of a window. */
export function windowServices(
  window: BrowserWindow,
  frame: Frame,
  views: Pick<HostServices, "openView" | "runInView">,
  showTitle: (title: string) => void,
): HostServices {
  const sender = window.webContents;
  return {
    ...pageServices(sender, frame),
    ...views,
    fetchFromScheme: askScheme,

    loaded(title) {
      if (frame.isDestroyed()) return;
      offerTitle(window, title);
      showTitle(window[inner].state.title);
      finishLoading(sender);
    },

    focusChanged(focused) {
      if (!focused) return window.blur();
      // The person has fetched it back themselves.
      window.restore();
      window.show();
    },
  };
}

/** For a document of a <webview>. */
export const viewServices = (view: WebContents, frame: Frame): HostServices => ({
  ...pageServices(view, frame),
  fetchFromScheme: () => Promise.reject(new Error("The host's schemes are the app's own")),
  openView: async () => null,
  runInView: async () => undefined,
  loaded: () => frame.isDestroyed() || finishLoading(view),
  focusChanged() {},
});
