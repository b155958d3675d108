import { type BrowserWindow, offerTitle } from "../api/BrowserWindow";
import { receiveAsk, receiveTell } from "../api/ipcMain";
import { inner } from "../api/offer";
import { askScheme } from "../api/protocol";
import { requestCapture, requestPermission } from "../api/session";
import { askForWindow, type Frame, finishLoading } from "../api/WebContents";
import type { HostServices } from "../page/services";

/** Turns what one document of a window says into what the host hears from Electron. */
export function hostServices(
  window: BrowserWindow,
  frame: Frame,
  showTitle: (title: string) => void,
): HostServices {
  const sender = window.webContents;
  const message = () => ({ sender, senderFrame: frame.isDestroyed() ? null : frame });

  return {
    invoke: (channel, args) => receiveAsk(message(), channel, args),
    send: (channel, args) => receiveTell(message(), channel, args),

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

    openWindow: (url) => askForWindow(sender, url),
    useDevices: (types) => requestPermission(sender, frame.url, "media", types),
    captureScreen: async (audioRequested) =>
      (await requestPermission(sender, frame.url, "display-capture")) &&
      requestCapture(sender, { frame, audioRequested }),
    fetchFromScheme: askScheme,
  };
}
