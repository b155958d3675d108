import { nimbro } from "../foundation/bridge";
import type { PhotoBytes } from "../foundation/photos/readPhoto";
import { photoInTurn } from "../people/basics/account/photoInTurn";
import { changeUser, useScreen } from "./screen";

function currentSession(): number {
  const screen = useScreen.getState();
  return "session" in screen ? screen.session : 0;
}

/**
 * The photo from the registration form may still be going up when its person picks another. Answers
 * null when they have gone before its turn.
 */
export async function uploadMyPhoto(userId: string, { data, type }: PhotoBytes) {
  const session = currentSession();
  const result = await photoInTurn(async () =>
    session === currentSession() ? nimbro.profile.setPhoto(data, type) : null,
  );
  if (result?.ok) changeUser(userId, { avatarVersion: result.data.avatarVersion });
  return result;
}
