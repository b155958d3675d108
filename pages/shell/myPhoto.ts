import { nimbro } from "../foundation/bridge";
import { createTurns } from "../foundation/myChanges";
import type { PhotoBytes } from "../foundation/photos/readPhoto";
import { changeUser, useScreen } from "./screen";

const inTurn = createTurns();

function currentSession(): number {
  const screen = useScreen.getState();
  return "session" in screen ? screen.session : 0;
}

/**
 * The photo from the registration form may still be going up when its person picks another: side by
 * side, the older could arrive last and win. Answers null when they have gone before their turn.
 */
export async function uploadMyPhoto(userId: string, { data, type }: PhotoBytes) {
  const session = currentSession();
  const result = await inTurn(`${session}`, async () =>
    session === currentSession() ? nimbro.profile.setPhoto(data, type) : null,
  );
  if (result?.ok) changeUser(userId, { avatarVersion: result.data.avatarVersion });
  return result;
}
