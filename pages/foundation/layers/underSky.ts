// A "sky" is night by day too, as `look.css` has it. What opens from one looks as it does.

const layers = document.createElement("div");
layers.className = "sky";

/** In which the pointer or a key was last pressed, there or in what has opened from it. */
let sky: Element | null = null;

function onPress({ target }: Event): void {
  // Without a focus, a key is pressed nowhere.
  if (!(target instanceof Element) || target === document.body || layers.contains(target)) return;
  sky = target.closest(".sky");
}

for (const type of ["pointerdown", "keydown"]) window.addEventListener(type, onPress, true);

/** The place in the page for a layer that opens now. */
export function placeForLayer(): Element {
  if (!sky?.isConnected) return document.body;
  if (!layers.isConnected) document.body.append(layers);
  return layers;
}
