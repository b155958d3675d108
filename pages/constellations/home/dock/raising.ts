import { createRaising } from "../../../foundation/dock/raising";
import { useMiniChats } from "../../basics/lists/miniChats";

export const raising = createRaising(useMiniChats);
