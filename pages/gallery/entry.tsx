// The foundation's pieces in their states, for looking at. Only development builds have this page.
import "../foundation/look/base.css";
import { createRoot } from "react-dom/client";
import { makeNimbro } from "../../bridge/pageSide";
import { startMotion } from "../foundation/motion/motion";
import { startScrollbars } from "../foundation/motion/scrollbars";
import { sampleAnswer } from "./answers";
import { listenToSamples } from "./events";
import photo from "./photo.svg";

// No host stands behind the gallery: it runs as the web build does, with a few sample answers.
const hostless = makeNimbro(
  { invoke: sampleAnswer, send: () => {}, listen: listenToSamples },
  { platform: "web", argv: [] },
);
// Whatever is put after the "#", each media address leads to the one sample photo.
window.nimbro = {
  ...hostless,
  web: {
    apiUrl: `${photo}#`,
    apple: false,
    touch: false,
    notifications: {
      permission: () => "default",
      ask: async () => "default",
      pushSupported: true,
    },
  },
};

startScrollbars();
startMotion();

// The pieces read the bridge as they load.
void import("./Gallery").then(({ Gallery }) => {
  createRoot(document.getElementById("root") as HTMLElement).render(<Gallery />);
});
