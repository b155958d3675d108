import { MOD } from "../../foundation/controls/KeyCap";
import { MessageSearch } from "../content/MessageSearch";
import type { Feature } from "./feature";

/** Finds messages by their words. */
export const messageSearch: Feature = {
  content: { messageSearch: MessageSearch },
  shortcuts: { searchChat: { what: "Search this chat", keys: [[MOD, "F"]] } },
};
