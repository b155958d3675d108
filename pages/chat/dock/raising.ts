import { createRaising } from "../../foundation/dock/raising";
import { useDock } from "../basics/dock";

export const raising = createRaising(useDock);
