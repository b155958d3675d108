import type { Feature } from "../features/feature";

export const watchShortcuts: Feature["shortcuts"] = {
  play: { what: "Play or pause", keys: [["Space"], ["K"]] },
  back: { what: "Back 10 seconds", keys: [["←"], ["J"]] },
  forward: { what: "Forward 10 seconds", keys: [["→"], ["L"]] },
};
