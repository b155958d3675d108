// When what features load is loaded.
import { reload } from "../../foundation/answers/bursts";
import { refreshSocial } from "../../people/basics/social";
import { takeOverEvents } from "../basics/headStart";
import { FEATURES } from "../features/all";

export const REFRESH_MS = 60_000;

const FREQUENT = FEATURES.flatMap(({ frequentLoads = [] }) => frequentLoads);
const LOADS = FEATURES.flatMap(({ loads = [] }) => loads);

const reloadFrequent = () => reload(...FREQUENT);

export const reloadAll = () => reload(...FREQUENT, ...LOADS);

export function startLoads(): () => void {
  reloadAll();
  if (takeOverEvents()) {
    reloadFrequent();
    refreshSocial();
  }
  const timer = setInterval(reloadFrequent, REFRESH_MS);
  window.addEventListener("focus", reloadFrequent);
  return () => {
    clearInterval(timer);
    window.removeEventListener("focus", reloadFrequent);
  };
}
