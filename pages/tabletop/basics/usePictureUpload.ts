import { useRef, useState } from "react";
import type { CampfireUploadKind } from "../../../bridge/records/tabletop/Campfire";
import { answerOf } from "../../foundation/answers/session";
import { useCfStore } from "./cf";
import { IMAGE_ACCEPT, pickFile, uploadFile } from "./files";

interface Upload {
  kind: CampfireUploadKind;
  /** Told of its id. */
  onThere: (fileId: string) => void;
  /** For the status line, on its way and then. */
  words?: { coming: string; there: string };
}

/** A picture of something that is not saved yet. It is uploaded as soon as it is picked. */
export function usePictureUpload({ kind, onThere, words }: Upload) {
  const cf = useCfStore();
  /** The one that was picked last, for as long as it is on its way. */
  const coming = useRef<Promise<string | null>>(null);
  const [isUploading, setUploading] = useState(false);

  /** After the one before, which stays if this one is refused. */
  async function upload(file: File, before: Promise<string | null> | null): Promise<string | null> {
    const last = await before;
    const { ctl, say } = cf.getState();
    if (words) say(words.coming);
    const answer = await answerOf(uploadFile(ctl.campaignId, kind, file), say);
    if (!answer?.ok) return last;
    onThere(answer.data.id);
    if (words) say(words.there);
    return answer.data.id;
  }

  async function pick(): Promise<void> {
    const file = await pickFile(IMAGE_ACCEPT);
    if (!file) return;
    const mine = upload(file, coming.current);
    coming.current = mine;
    setUploading(true);
    await mine;
    if (coming.current !== mine) return;
    coming.current = null;
    setUploading(false);
  }

  return { isUploading, pick, coming: () => coming.current };
}
