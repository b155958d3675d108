import { useEffect } from "react";
import type { User } from "../../../bridge/records/User";
import { isEqual, reuse } from "../../foundation/answers/reuse";
import { useAfterChange } from "../../foundation/useAfterChange";
import { useMyAccount } from "../../people/basics/account/myAccount";
import { changeMyStatus } from "../../people/basics/account/myStatus";
import {
  type Fields,
  headerAddress,
  loadedFields,
  privacyOf,
  profileChanges,
  statusChanges,
} from "./fields";
import { followMyProfile, updateMyProfile, useMyProfile } from "./myProfile";
import { saveHeader, savePhoto } from "./pictures";
import { useProfileDraft } from "./useProfileDraft";

const isAny = (changes: object) => Object.keys(changes).length > 0;

/** All that the page edits. Nothing is sent before `save`. */
export function useProfileForm(me: User) {
  const { data: profile, problem: notLoaded } = useMyProfile();
  const myStatus = useMyAccount((account) => account.myStatus);
  const loaded = loadedFields(me, profile, myStatus);
  const { touched, sending, problem, change, forget, tell, whileSending } = useProfileDraft();
  const fields: Fields = { ...loaded, ...touched };
  const saving = sending !== null;
  useEffect(followMyProfile, []);

  const isUnsaved =
    profile !== null &&
    (fields.photo !== undefined ||
      fields.header !== undefined ||
      isAny(statusChanges(myStatus, fields)) ||
      isAny(profileChanges(profile, fields)));
  // A save whose answer was lost may have worked all the same.
  useAfterChange(isUnsaved, () => problem && !isUnsaved && tell(null));

  /** Each step waits for the one before, and a refused one is the last. */
  async function send(): Promise<boolean> {
    if (!profile) return false;
    const { photo, header, status, statusText, focus } = fields;
    if (photo && !(await savePhoto(photo, tell))) return false;
    forget({ photo });
    const newStatus = statusChanges(myStatus, fields);
    if (isAny(newStatus) && !(await changeMyStatus(newStatus, tell))) return false;
    forget({ status, statusText });
    if (header && !(await saveHeader(header, tell))) return false;
    const changes = {
      ...profileChanges(profile, fields),
      ...(!profile.privacy && { privacy: privacyOf(profile, fields) }),
      ...(headerAddress(profile, fields) && { headerFocus: focus }),
    };
    const isSaved = await updateMyProfile(changes, tell);
    if (isSaved) forget(fields);
    return isSaved;
  }

  /** Answers whether all of it is saved. */
  async function save(): Promise<boolean> {
    const hasName = fields.displayName.trim() !== "";
    tell(hasName ? null : "Enter a display name.");
    if (!hasName) return false;
    return whileSending(send);
  }

  return {
    profile,
    fields,
    change(changes: Partial<Fields>): void {
      // What has been put back as it was is no wish of mine, unless it undoes what is being saved.
      change(reuse(loaded, changes));
      if (!saving) forget(loaded);
    },
    save,
    saving,
    isUnsaved,
    /** Leaving the page would lose something. What is being saved is as good as safe. */
    isAtRisk: sending ? !isEqual(fields, { ...loaded, ...sending }) : isUnsaved,
    problem: problem ?? (profile ? null : notLoaded),
    tell,
  };
}

export type ProfileForm = ReturnType<typeof useProfileForm>;
