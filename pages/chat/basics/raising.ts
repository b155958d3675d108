import { createRaising } from "../../foundation/dock/raising";
import { useDock } from "./dock";

export const raising = createRaising(useDock);
