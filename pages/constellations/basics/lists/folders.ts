// What I change of the folders in which I keep my constellations. The server takes them as one list.
import type { Folder } from "../../../../bridge/records/constellations/Folder";
import type { Step } from "../../../foundation/answers/myChanges";
import { api } from "../client";
import { folders, useKnownLists } from "./lists";

/** Until they are known there are none to change: a list made of nothing would wipe them everywhere. */
export async function changeFolders(step: Step<readonly Folder[]>): Promise<void> {
  if (!useKnownLists.getState().folders) return;
  const answer = await folders.change("folders", { show: step, send: api.saveFolders });
  // Nobody is told. What I have opened without a line stays so until the next load.
  if (answer?.ok === false) folders.hear(step);
}

export const editFolder = (id: string, changes: Partial<Omit<Folder, "id">>) =>
  changeFolders((all) => all.map((each) => (each.id === id ? { ...each, ...changes } : each)));
