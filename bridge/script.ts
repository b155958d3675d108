// Runs before every app page, sandboxed and in a world of its own: the page's only way to the host.
import { contextBridge, ipcRenderer } from "electron";
import { type Line, makeNimbro } from "./pageSide";

const line: Line = {
  invoke: (channel, ...args) => ipcRenderer.invoke(channel, ...args),
  send: (channel, ...args) => ipcRenderer.send(channel, ...args),
  listen(channel, listener) {
    // The first argument would hand the page `ipcRenderer` itself.
    const onValue = (_event: unknown, value: unknown) => listener(value);
    ipcRenderer.on(channel, onValue);
    return () => {
      ipcRenderer.removeListener(channel, onValue);
    };
  },
};

// Each feature subscribes to the event stream for itself.
ipcRenderer.setMaxListeners(0);

contextBridge.exposeInMainWorld(
  "nimbro",
  makeNimbro(line, { platform: process.platform, argv: process.argv }),
);
