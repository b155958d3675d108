// The folders in which I keep my constellations in the strip. The server takes them as one list.
import { REFUSED } from "../../../bridge/records/ApiResult";
import { type Folder, folder } from "../../../bridge/records/constellations/Folder";
import { ifList, listOf, nothing, shape } from "../../../bridge/shape";
import { keptCopy } from "../../foundation/answers/keptCopy";
import { ask } from "./request";

interface Kept {
  folders: Folder[];
}

const kept = shape<Kept>({ folders: ifList(listOf(folder)) });

export const myFolders = keptCopy({
  name: "constellations:folders",
  ask: () => ask(kept, "GET", "/folders"),
  concerns: ({ type }) => type === "constellations:changed",
});

/** Until they are known there are none to change: a list made of nothing would wipe them everywhere. */
export async function changeFolders(step: (folders: readonly Folder[]) => Folder[]): Promise<void> {
  const show = (old: Kept | null) => old && { folders: step(old.folders) };
  const answer = await myFolders.change("folders", {
    show,
    send: async (newest) => (newest ? ask(nothing, "PUT", "/folders", newest) : REFUSED),
  });
  // Nobody is told. What I have opened without a line stays so until the next load.
  if (answer?.ok === false) myFolders.hear(show);
}

export const editFolder = (id: string, changes: Partial<Omit<Folder, "id">>) =>
  changeFolders((all) => all.map((each) => (each.id === id ? { ...each, ...changes } : each)));
