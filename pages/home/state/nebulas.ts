// The nebulas that the main window shows.
import { reloadLists } from "../../constellations/basics/lists/lists";
import { closeNebula } from "./place";

/** It is unread again. */
export function leaveNebula(): void {
  closeNebula();
  reloadLists();
}
