import { answerOf } from "../../../foundation/answers/session";
import { sideOf } from "../../basics/actions/scenes";
import type { Cf } from "../../basics/cf";
import { IMAGE_ACCEPT, pickFile, uploadFile } from "../../basics/files";
import { changeDraft, type OpenSceneStore } from "./openScene";

/** Lays a picture under the map, which becomes as large as that. An upload may take minutes. */
export async function addMapPicture(
  cf: Cf,
  open: OpenSceneStore,
  isWanted: () => boolean,
): Promise<void> {
  const file = await pickFile(IMAGE_ACCEPT);
  if (!file || !isWanted()) return;
  const { ctl, say } = cf.getState();
  say("Uploading the map…");
  open.setState({ isUploading: true });
  const uploaded = await answerOf(uploadFile(ctl.campaignId, "map", file), say);
  open.setState({ isUploading: false });
  if (!uploaded?.ok || !isWanted()) return;
  const { id, width, height } = uploaded.data;
  const { widthPx, heightPx } = open.getState().draft;
  changeDraft(open, {
    backgroundFileId: id,
    widthPx: sideOf(width ?? widthPx),
    heightPx: sideOf(height ?? heightPx),
  });
  say("Map picture added. Save the scene to keep it.");
}
