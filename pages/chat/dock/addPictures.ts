/*
 * Picks the images out of some files, keeps as many as there is room for and passes on those
 * within the size limit, with a notice when some stay behind.
 */
import { FILE_MAX_BYTES } from "../../../bridge/uploads";
import type { ComposerHands } from "../composer/createComposer";

export const PICTURES_MAX = 4;

/** Whatever else is among the files is passed over. */
export function addPictures({ chat, uploads }: ComposerHands, files: readonly File[]): void {
  const pictures = files.filter(({ type }) => type.startsWith("image/"));
  if (pictures.length === 0) return;
  // With 3 waiting and 2 chosen, room is 1: the first is taken and the notice shows.
  const room = PICTURES_MAX - uploads.store.getState().length;
  chat.showNotice(pictures.length > room ? `Up to ${PICTURES_MAX} pictures at a time.` : null);

  const taken = pictures.slice(0, room);
  const tooBig = taken.findLast(({ size }) => size > FILE_MAX_BYTES);
  if (tooBig) chat.showNotice(`${tooBig.name} is bigger than 25 MB.`);
  uploads.addFiles(taken.filter((picture) => picture.size <= FILE_MAX_BYTES));
}
