/*
 * Holds what the onboarding page edits, in two drafts: one for the switch and the questions, one
 * for which nebulas are optional. Each edit goes into its draft and marks the page as edited.
 * Saving checks the questions, sends both drafts in one request and lets each of them follow its
 * outcome.
 */
import { useState } from "react";
import type { OnboardingQuestion } from "../../../../../bridge/records/constellations/Onboarding";
import { useDraft } from "../../../../foundation/answers/drafts";
import { useBusy } from "../../../../foundation/answers/useBusy";
import { showToast } from "../../../../foundation/toast";
import { sendChange } from "../../../basics/detailChanges";
import { useConstellation, useHere } from "../../../basics/here";
import { adminApi } from "../../basics/adminApi";
import { roomsOf } from "../rooms";
import { type Choices, problemOf, toSend, withFitRoles } from "./setup";

/** All that is edited on the page. It is sent as a whole; what is changed meanwhile stays. */
export function useSetup() {
  const here = useHere();
  const onboarding = useConstellation((detail) => detail.onboarding);
  const roles = useConstellation((detail) => detail.roles);
  const nebulas = useConstellation((detail) => detail.nebulas);
  const browse = useConstellation((detail) => detail.browse);
  const loaded = {
    enabled: onboarding?.enabled ?? false,
    questions: withFitRoles({ roles }, onboarding?.questions ?? []),
  };
  const draft = useDraft(loaded, `onboarding of ${here.constellationId}`);
  const { enabled, questions } = draft.fields;
  // Holds just the nebulas that were switched, so the others go on following the loaded
  // constellation.
  const rooms = useDraft<Choices>({}, `optional nebulas of ${here.constellationId}`);
  const choices = rooms.fields;
  // “sent” lasts until an edit or the answer comes, whichever is first.
  const [state, setState] = useState<"edited" | "sent" | "saved">("edited");
  const [busy, run] = useBusy();

  function edit(changes: Partial<typeof loaded>): void {
    draft.change(changes);
    setState("edited");
  }

  function save(): void {
    const problem = problemOf(enabled, questions);
    if (problem) {
      showToast(problem);
      return;
    }
    void run(async () => {
      setState("sent");
      // Built from the detail handed over here, not the rendered one, so roles and nebulas are
      // checked against that newer state.
      const sending = sendChange(here.constellationId, ({ detail }) =>
        adminApi.saveOnboarding(
          here.constellationId,
          toSend(detail ?? here.opened, enabled, questions, choices),
        ),
      );
      const [answer] = await Promise.all([
        rooms.whileSending(sending),
        // An answer without questions would take away those that it has just kept.
        draft.whileSending(sending.then((each) => each?.ok && each.data.constellation.onboarding)),
      ]);
      // An edit made while sending has already set “edited”, and that stands: the answer doesn't
      // cover it. A failed save also ends there.
      setState((now) => (now === "sent" && answer?.ok ? "saved" : "edited"));
    });
  }

  // A choice of false has to win over a nebula that is optional on the server, which is why ?? is
  // used to lay choices over the rooms.
  return {
    enabled,
    questions,
    rooms: roomsOf({ nebulas, browse }).map((room) => ({
      ...room,
      optional: choices[room.id] ?? room.optional,
    })),
    turn: (enabled: boolean) => edit({ enabled }),
    write: (questions: OnboardingQuestion[]) => edit({ questions }),
    makeOptional(nebulaId: string, isOptional: boolean): void {
      rooms.change({ [nebulaId]: isOptional });
      setState("edited");
    },
    save,
    busy,
    isSaved: state === "saved",
    isWritten: state !== "saved" && (draft.isWritten || rooms.isWritten),
  };
}
