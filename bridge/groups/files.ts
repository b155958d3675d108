import { ask, shaped, tell } from "../operation";
import type { Attachment } from "../records/Attachment";

export type FileToSave = Pick<Attachment, "id" | "kind" | "name">;

export interface SavedFile {
  path: string;
}

/** Attachments saved to disk. */
export const files = {
  /** Asks the person where. The data is null when they cancel. */
  save: shaped(
    ask<[conversationId: string, attachment: FileToSave], SavedFile | null>(),
    (conversationId, file?: FileToSave) => [conversationId, file?.id, file?.kind, file?.name],
  ),
  /** Only for a path that `save` has answered in this run. */
  showInFolder: tell<[path: string]>(),
};
