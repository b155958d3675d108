import { useRef, useState } from "react";
import { answerOf } from "../../../../foundation/answers/session";
import { useCfStore } from "../../../basics/cf";
import { IMAGE_ACCEPT, pickFile, uploadFile } from "../../../basics/files";

/** A picture is uploaded as soon as it is picked. `take` is told of its id. */
export function useBanner(take: (fileId: string) => void) {
  const cf = useCfStore();
  /** The one that was picked last, for as long as it is on its way. */
  const coming = useRef<Promise<string | null>>(null);
  const [isUploading, setUploading] = useState(false);

  /** After the one before, which stays if this one is refused. */
  async function upload(file: File, before: Promise<string | null> | null): Promise<string | null> {
    const last = await before;
    const { ctl, say } = cf.getState();
    say("Uploading the picture…");
    const answer = await answerOf(uploadFile(ctl.campaignId, "handout", file), say);
    if (!answer?.ok) return last;
    take(answer.data.id);
    say("Picture ready.");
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
