/*
 * Makes a token out of a picture from the user's device. One press runs the whole chain: pick a
 * file, upload it for the campaign, then hand the new file's id and a name taken from the file to
 * onAdd. A step that yields nothing ends the chain without a token.
 */
import { answerOf } from "../../../foundation/answers/session";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { PhotoIcon } from "../../../foundation/icons/editing";
import { useCfStore } from "../../basics/cf";
import { IMAGE_ACCEPT, nameOfFile, pickFile, uploadFile } from "../../basics/files";
import type { NewToken } from "../../basics/placing/usePlace";

interface Props {
  /** On the scene for which it was picked. */
  onAdd: (token: NewToken, sceneId?: string) => Promise<unknown>;
}

export function PictureToken({ onAdd }: Props) {
  const cf = useCfStore();
  const [busy, run] = useBusy();

  /** Goes on while its game master looks at another tab. */
  async function upload(): Promise<void> {
    // Read before the first wait, so t.scene is the scene open at the press, even if another is
    // opened during the upload.
    const { t, ctl, say } = cf.getState();
    const file = await pickFile(IMAGE_ACCEPT);
    if (!file) return;
    const answer = await answerOf(uploadFile(ctl.campaignId, "token", file), say);
    if (!answer?.ok) return;
    // Awaited, so the run that keeps the button busy also covers the adding.
    await onAdd({ imageFileId: answer.data.id, name: nameOfFile(file) }, t.scene?.id);
  }

  return (
    <section>
      <h3>A token from a picture</h3>
      <Button look="quiet" small disabled={busy} aria-busy={busy} onClick={() => void run(upload)}>
        <PhotoIcon size={16} />
        Upload a token picture
      </Button>
    </section>
  );
}
