import { useEffect } from "react";
import type { User } from "../../../bridge/records/User";
import { useDraft } from "../../foundation/drafts";
import { useBusy } from "../../foundation/useBusy";
import { useProblem } from "../../foundation/useProblem";
import { useMyAccount } from "../../people/basics/myAccount";
import { changeMyStatus } from "../../people/basics/myStatus";
import { headerAddress, loadedFields, privacyOf, profileChanges, statusChanges } from "./fields";
import { followMyProfile, updateMyProfile, useMyProfile } from "./myProfile";
import { saveHeader, savePhoto } from "./pictures";

const isAny = (changes: object) => Object.keys(changes).length > 0;

/** All that the page edits. Nothing is sent before `save`. */
export function useProfileForm(me: User) {
  const { profile, problem: unloaded } = useMyProfile();
  const myStatus = useMyAccount((account) => account.myStatus);
  const { fields, change, forget } = useDraft(loadedFields(me, profile, myStatus));
  const { problem, tell } = useProblem();
  const [saving, run] = useBusy();
  useEffect(followMyProfile, []);

  const isUnsaved =
    profile !== null &&
    (fields.photo !== undefined ||
      fields.header !== undefined ||
      isAny(statusChanges(myStatus, fields)) ||
      isAny(profileChanges(profile, fields)));

  /** Each step waits for the one before, and a refused one is the last. */
  async function send(isWanted: () => boolean): Promise<boolean> {
    if (!profile) return false;
    const { photo, header, status, statusText, focus } = fields;
    if (photo && !(await savePhoto(photo, tell))) return false;
    forget({ photo });
    const newStatus = statusChanges(myStatus, fields);
    if (isWanted() && isAny(newStatus) && !(await changeMyStatus(newStatus, tell))) return false;
    forget({ status, statusText });
    if (isWanted() && header && !(await saveHeader(header, tell))) return false;
    const changes = {
      ...profileChanges(profile, fields),
      ...(!profile.privacy && { privacy: privacyOf(profile, fields) }),
      ...(headerAddress(profile, fields) && { headerFocus: focus }),
    };
    return isWanted() && updateMyProfile(changes, tell);
  }

  /** Answers whether all of it is saved. */
  async function save(): Promise<boolean> {
    let isSaved = false;
    await run(async (isWanted) => {
      tell(null);
      if (!fields.displayName.trim()) return tell("Enter a display name.");
      isSaved = await send(isWanted);
      if (isSaved) forget(fields);
    });
    return isSaved;
  }

  return {
    profile,
    fields,
    change,
    save,
    saving,
    isUnsaved,
    problem: problem ?? unloaded,
    tell,
  };
}

export type ProfileForm = ReturnType<typeof useProfileForm>;
