import { requestAs } from "../../../bridge/answers";
import { constellationCards } from "../../../bridge/records/constellations/Constellation";
import { nimbro } from "../../foundation/bridge";

/** The constellations that I am in. */
export const askMyConstellations = () =>
  requestAs(constellationCards, nimbro.constellations.request, "GET", "/constellations");
