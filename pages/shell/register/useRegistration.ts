import { useEffect, useRef, useState } from "react";
import type { RegisterRequest, SignupMode } from "../../../bridge/records/Registration";
import { whereAsked, whileWanted } from "../../foundation/answers/lateAnswers";
import { useBusy } from "../../foundation/answers/useBusy";
import { nimbro } from "../../foundation/bridge";
import type { Photo, PhotoBytes } from "../../foundation/photos/readPhoto";
import {
  BLANK,
  checkLocally,
  type Entries,
  type FieldMessages,
  fieldKeyOf,
  firstAtFault,
  formMessageOf,
  type RegisterFailure,
  requestOf,
} from "./registration";
import { useUsernameStatus } from "./useUsernameStatus";

export type OnRegister = (
  request: RegisterRequest,
  photo?: PhotoBytes,
) => Promise<RegisterFailure | undefined>;

const askForMode = () => nimbro.auth.signupMode().catch(() => null);

/** What the registration form holds and does. */
export function useRegistration(onRegister: OnRegister, busy: boolean) {
  const [entries, setEntries] = useState(BLANK);
  const [photo, setPhoto] = useState<Photo>();
  const [messages, setMessages] = useState<FieldMessages>({});
  const [formMessage, setFormMessage] = useState<string>();
  const [mode, setMode] = useState<SignupMode | null>(null);
  const [submitting, run] = useBusy();
  const usernameStatus = useUsernameStatus(entries.username.trim());
  const byInvite = mode === "invite";
  const locked = busy || submitting || mode === "closed";

  // The newer answer, after a refusal, may be here first.
  useEffect(() => whileWanted(askForMode(), (now) => setMode((newer) => newer ?? now)), []);

  // The button loses the focus while it is locked, and gets it back.
  const refocus = useRef<HTMLElement>(null);
  useEffect(() => {
    if (submitting) return;
    refocus.current?.focus();
    refocus.current = null;
  }, [submitting]);

  /** What ties a control to its entry. Its name is the key under which its message comes. */
  const bind = <Entry extends keyof Entries>(entry: Entry) => ({
    name: fieldKeyOf(entry),
    value: entries[entry],
    error: messages[fieldKeyOf(entry)],
    onChange(value: Entries[Entry]) {
      setEntries((old) => ({ ...old, [entry]: value }));
      setMessages((old) => ({ ...old, [fieldKeyOf(entry)]: undefined }));
    },
  });

  function submit(form: HTMLFormElement) {
    function focusFirst(found: FieldMessages) {
      const first = firstAtFault(found);
      if (first) form.querySelector<HTMLElement>(`[name=${first}]`)?.focus();
    }

    if (locked) return;
    const pressed = document.activeElement as HTMLElement;
    setFormMessage(undefined);
    const found = checkLocally(entries, byInvite, usernameStatus.reason);
    const isComplete = !firstAtFault(found);
    setMessages(isComplete ? {} : found);
    if (!isComplete) return focusFirst(found);

    void run(async () => {
      const [failure, isHere] = await whereAsked(onRegister(requestOf(entries, byInvite), photo));
      if (!failure) return;
      // A field that was changed since has no message by now, and the server judged its old text.
      setMessages((since) => ({ ...failure.fields, ...since }));
      if (isHere) {
        if (firstAtFault(failure.fields)) focusFirst(failure.fields);
        else refocus.current = pressed;
      }
      setFormMessage(formMessageOf(failure));
      // The door may have narrowed or closed since the form opened.
      if (failure.fields.inviteCode || failure.fields.form) {
        void askForMode().then((now) => setMode((old) => now ?? old));
      }
    });
  }

  return { mode, photo, formMessage, usernameStatus, submitting, locked, bind, setPhoto, submit };
}
