import { createRaising } from "../../../foundation/dock/raising";
import { useMiniChats } from "../../basics/miniChats";

export const raising = createRaising(useMiniChats);
