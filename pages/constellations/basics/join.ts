import { requestAs } from "../../../bridge/answers";
import { evenEmpty, shape } from "../../../bridge/shape";
import { nimbro } from "../../foundation/bridge";

interface Joined {
  /** It takes requests, and this has become one. */
  requested: boolean;
}

const joined = evenEmpty(shape<Joined>({ requested: Boolean }));

export const joinConstellation = (constellationId: string) =>
  requestAs(
    joined,
    nimbro.constellations.request,
    "POST",
    `/constellations/${constellationId}/join`,
    {},
  );
