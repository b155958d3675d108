/*
 * Reads and stores the folders in which somebody groups their constellations. The PUT takes the
 * full list of folders at once; there is no route for a single one. It gives back no folders, but
 * announces the change afterwards.
 */
import { FOLDER_NAME_MAX } from "../../../../bridge/records/constellations/Folder";
import { flag, id, listOf, recordOf, text } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, form } from "../../http/signedIn";
import { foldersOf, keepFolders } from "../../world/constellations/folders";
import { pushElsewhere } from "../../world/sessions";

const WORD_MAX = 40;

const folder = recordOf({
  id: text(WORD_MAX),
  name: text(FOLDER_NAME_MAX),
  color: text(WORD_MAX),
  ids: listOf(id),
  open: flag,
});

/** How somebody keeps their constellations together in the strip. */
export const folders: Route[] = [
  api("GET /constellations/folders", ({ world, me }) => ({ folders: foldersOf(world, me) })),
  form("PUT /constellations/folders", { folders: listOf(folder) }, (call) => {
    // Stored before the push, so that whoever reads the folders on hearing of the change finds the
    // new ones.
    keepFolders(call.world, call.me, call.body.folders);
    pushElsewhere(call.world, call.session, "constellations:changed");
  }),
];
