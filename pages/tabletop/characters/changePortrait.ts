// A new picture of a character, on its sheets and on its tokens.
import { answerOf } from "../../foundation/answers/session";
import { editToken } from "../basics/actions/tokens";
import type { Cf } from "../basics/cf";
import { IMAGE_ACCEPT, pickFile, uploadFile } from "../basics/files";
import { characterBy } from "../basics/sheets/sheetOf";
import type { SheetEditor } from "../basics/sheets/useSheetEditor";

/** To those that show none, or the old one: a token may have a picture of its own. Players change none. */
function giveTokens(cf: Cf, characterId: string, old: string | null, next: string): void {
  const { isGm, t } = cf.getState();
  if (!isGm) return;
  const replaced = [null, old, next];
  for (const token of t.tokens) {
    if (token.characterId !== characterId) continue;
    void editToken(cf, token.id, ({ imageFileId }) =>
      replaced.includes(imageFileId) ? { imageFileId: next } : null,
    );
  }
}

/** One after another: of two pictures, the one that was picked last stays. */
export async function changePortrait(
  cf: Cf,
  characterId: string,
  patchChar: SheetEditor["patchChar"],
): Promise<void> {
  const picture = await pickFile(IMAGE_ACCEPT);
  if (!picture) return;
  const { ctl, say } = cf.getState();
  await ctl.change(`portrait of ${characterId}`, {
    async send() {
      const uploaded = await answerOf(uploadFile(ctl.campaignId, "portrait", picture), say);
      if (!uploaded?.ok) return null;
      const old = characterBy(cf.getState().t, characterId)?.portraitFileId ?? null;
      const { id: portraitFileId } = uploaded.data;
      if (await patchChar({ portraitFileId })) giveTokens(cf, characterId, old, portraitFileId);
      return null;
    },
  });
}
