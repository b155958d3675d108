import type { RegisterRequest } from "../../bridge/records/Registration";
import { nimbro } from "../foundation/bridge";
import type { PhotoBytes } from "../foundation/photos/readPhoto";
import { noteJoinedWith } from "../people/basics/deepLinks";
import { startWelcomeFlow } from "./firstRun/welcomeMark";
import type { RegisterFailure } from "./register/registration";
import { changeUser, handleSignedIn } from "./screen";
import { failedCall } from "./signIn/failedCall";
import { forgetFriendCode, heldFriendCode } from "./useFriendCode";

/** Makes the account and takes off. Answers only when that failed. */
export async function handleRegister(
  request: RegisterRequest,
  photo?: PhotoBytes,
): Promise<RegisterFailure | undefined> {
  const friendLink = heldFriendCode();
  const result = await nimbro.auth
    .register({ ...request, ...(friendLink && { friendLink }) })
    .catch(failedCall);
  if (!result.ok) return { fields: {}, ...result };

  if (friendLink) {
    forgetFriendCode(friendLink);
    noteJoinedWith(result.linkedFriend ?? null);
  }
  startWelcomeFlow(result.user.id);
  handleSignedIn(result.user, { isNew: true });
  if (photo) void uploadPhoto(result.user.id, photo);
}

/** The account is there either way, so a failure passes without a word. */
async function uploadPhoto(userId: string, { data, type }: PhotoBytes): Promise<void> {
  const result = await nimbro.profile.setPhoto(data, type).catch(failedCall);
  if (result.ok) changeUser(userId, { avatarVersion: result.data.avatarVersion });
}
