import { askFor, rearranged, tell } from "../operation";
import { type ApiResult, REFUSED } from "../records/ApiResult";
import type { Attachment } from "../records/Attachment";

export type FileToSave = Pick<Attachment, "id" | "kind" | "name">;

export interface SavedFile {
  path: string;
}

/** Attachments saved to disk. */
export const files = {
  /** Asks the person where. The data is null when they cancel. */
  save: rearranged(
    askFor<[conversationId: string, attachment: FileToSave], ApiResult<SavedFile | null>>(REFUSED),
    (conversationId, file?: FileToSave) => [conversationId, file?.id, file?.kind, file?.name],
  ),
  /** Only for a path that `save` has answered in this run. */
  showInFolder: tell<[path: string]>(),
};
