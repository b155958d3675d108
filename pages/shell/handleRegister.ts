import type { RegisterRequest } from "../../bridge/records/Registration";
import { nimbro } from "../foundation/bridge";
import type { PhotoBytes } from "../foundation/photos/readPhoto";
import { noteJoinedWith } from "../people/basics/deepLinks";
import { startWelcomeFlow } from "./firstRun/welcomeMark";
import { uploadMyPhoto } from "./myPhoto";
import type { RegisterFailure } from "./register/registration";
import { handleSignedIn } from "./screen";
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
  // The account is there either way, so a failure passes without a word.
  if (photo) void uploadMyPhoto(result.user.id, photo).catch(failedCall);
}
