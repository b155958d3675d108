// The files of the next message. Each uploads as soon as it is added, and then waits on the server.
import { createStore } from "zustand";
import { type ApiResult, REFUSED } from "../../../../bridge/records/ApiResult";
import type { Attachment } from "../../../../bridge/records/Attachment";
import { FILE_MAX_BYTES, looksLikeVideo, VIDEO_MAX_BYTES } from "../../../../bridge/uploads";
import { FILES_PER_MESSAGE } from "../../basics/limits";
import { addTray, removeUpload, upload } from "../../basics/uploads";
import type { Chat } from "../../conversation/chat";

export interface PendingUpload {
  localId: string;
  file: File;
  name: string;
  size: number;
  looksLikePhoto: boolean;
  status: "uploading" | "ready" | "failed";
  attachment: Attachment | null;
  error: string | null;
}

type Chips = readonly PendingUpload[];

export type Uploads = ReturnType<typeof createUploads>;

export const isUploading = (chips: Chips) => chips.some(({ status }) => status === "uploading");
export const readyFiles = (chips: Chips) => chips.flatMap(({ attachment }) => attachment ?? []);

/** Why a file is not even tried. */
export function problemWith({ name, type, size }: Pick<File, "name" | "type" | "size">) {
  if (size === 0) return "This file is empty.";
  if (type.startsWith("video/") || looksLikeVideo(name)) {
    return size > VIDEO_MAX_BYTES ? "Too big. Videos can be up to 64 MB." : null;
  }
  return size > FILE_MAX_BYTES ? "Too big. Files can be up to 25 MB." : null;
}

export function createUploads(chat: Chat) {
  const store = createStore<Chips>(() => []);
  const change = (next: (chips: Chips) => Chips) => store.setState(next, true);
  let chipsSoFar = 0;

  const chipOf = (localId: string) => store.getState().find((chip) => chip.localId === localId);
  const removeFromServer = (file: Attachment) => void removeUpload(chat.conversationId, file);

  function settle(localId: string, answer: ApiResult<Attachment> | null): void {
    if (!answer) return;
    const outcome: Partial<PendingUpload> = answer.ok
      ? { status: "ready", attachment: answer.data }
      : { status: "failed", error: answer.message };
    change((chips) =>
      chips.map((chip) => (chip.localId === localId ? { ...chip, ...outcome } : chip)),
    );
  }

  function add(file: File): void {
    const error = problemWith(file);
    const chip: PendingUpload = {
      localId: `upload-${++chipsSoFar}`,
      file,
      name: file.name || "Pasted image",
      size: file.size,
      looksLikePhoto: file.type.startsWith("image/") && file.type !== "image/svg+xml",
      status: error ? "failed" : "uploading",
      attachment: null,
      error,
    };
    change((chips) => [...chips, chip]);
    if (error) return;
    void file
      .arrayBuffer()
      .then(
        (bytes) => upload(() => !!chipOf(chip.localId), chat.conversationId, bytes, chip.name),
        () => ({ ...REFUSED, message: "Couldn't read this file." }),
      )
      .then((answer) => settle(chip.localId, answer));
  }

  /** Empties the tray. The files that were ready are now the caller's. */
  function takeAll(): Attachment[] {
    const files = readyFiles(store.getState());
    change(() => []);
    return files;
  }

  /** Files that are still on their way find their chips gone, and are removed then. */
  const empty = () => takeAll().forEach(removeFromServer);

  return {
    store,
    takeAll,

    addFiles(files: readonly File[]): void {
      if (files.length === 0 || !chat.store.getState().conversation.canMessage) return;
      const room = FILES_PER_MESSAGE - store.getState().length;
      if (files.length > room) {
        chat.showNotice(`You can send up to ${FILES_PER_MESSAGE} files at a time.`);
      }
      files.slice(0, room).forEach(add);
      chat.focusComposer();
    },

    removeUpload(localId: string): void {
      const attachment = chipOf(localId)?.attachment;
      if (attachment) removeFromServer(attachment);
      change((chips) => chips.filter((chip) => chip.localId !== localId));
      chat.focusComposer();
    },

    start(): () => void {
      const removeTray = addTray(empty);
      return () => {
        removeTray();
        empty();
      };
    },
  };
}
