import type { CardView } from "../../bridge/records/CardView";

const UPDATING = { title: "Updating Nimbro", foot: "Nimbro opens by itself when it’s done." };

const megabytes = (bytes: number) => (bytes / 1024 / 1024).toFixed(1);

/** What the card says, and how full its bar is, from 0 to 100. */
export function wording(view: CardView) {
  switch (view.phase) {
    case "checking":
      return { title: "Checking for updates", detail: "", foot: "Usually about a second.", bar: 0 };
    case "downloading": {
      const { version, percent, transferred, total } = view;
      const sizes = total > 0 ? ` · ${megabytes(transferred)} of ${megabytes(total)} MB` : "";
      const bar = Math.min(100, Math.max(0, Math.round(percent)));
      return { ...UPDATING, detail: `Nimbro ${version}${sizes}`, bar };
    }
    case "installing":
      return { ...UPDATING, detail: `Nimbro ${view.version} · Getting it ready…`, bar: 100 };
    case "done": {
      const detail = `Updated to Nimbro ${view.version}`;
      return { title: "All set!", detail, foot: "Opening Nimbro…", bar: 100 };
    }
    case "offline": {
      const detail = "Opening Nimbro anyway. It will check again in the background.";
      return { title: "Couldn’t check for updates", detail, foot: "", bar: 0 };
    }
  }
}
