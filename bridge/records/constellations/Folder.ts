import { flag, id, listOf, or, shape, textUpTo } from "../../shape";

export const FOLDER_NAME_MAX = 40;

/** In the strip: some of the viewer's constellations, kept together. */
export interface Folder {
  id: string;
  /** Empty for one that is called by what lies in it. */
  name: string;
  color: string;
  /** Of its constellations, in their order. */
  ids: string[];
  open: boolean;
}

export const folder = shape<Folder>({
  id,
  name: or(textUpTo(FOLDER_NAME_MAX), ""),
  color: or(id, ""),
  ids: listOf(id),
  open: or(flag, false),
});
