// The launch card. It is up before anything else, so it brings neither React nor the bridge.
import type { CardView } from "../../bridge/records/CardView";
import { wording } from "./wording";

/** A text that is written anew is read out anew, even when it is the same. */
function write(selector: string, text: string): void {
  const line = document.querySelector(selector);
  if (line && line.textContent !== text) line.textContent = text;
}

function nbUpdate(view: CardView): void {
  const { title, detail, foot, bar } = wording(view);
  document.title = `Nimbro · ${title}`;
  document.querySelector(".card")?.setAttribute("data-phase", view.phase);
  document.querySelector("progress")?.setAttribute("value", String(bar));
  write("h1", title);
  write(".detail", detail);
  write(".foot", foot);
}

Object.assign(window, { nbUpdate });
