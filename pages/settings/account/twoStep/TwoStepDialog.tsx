/*
 * Shows the two-step sign-in dialog while the shared store holds a flow or a set of codes, and
 * nothing otherwise. Codes win over a flow, so a set that arrives late covers whichever form is
 * open.
 */
import { useId } from "react";
import { Dialog, DialogTitle } from "../../../foundation/dialogs/Dialog";
import { type TwoStepFlow, useTwoStepFlow } from "../../basics/twoStepFlow";
import { BackupCodes } from "./BackupCodes";
import { TwoStepForm } from "./TwoStepForm";

const TITLES: Record<TwoStepFlow, string> = {
  on: "Turn on two-step sign-in",
  phone: "Add a phone for texts",
  off: "Turn off two-step sign-in?",
  "remove-phone": "Remove your phone?",
  backup: "New backup codes",
};

const closeForm = () => useTwoStepFlow.setState({ flow: null });
/**
 * Clears the codes alone: a flow opened in the meantime stays set, and its form appears once the
 * codes are put away.
 */
const closeCodes = () => useTwoStepFlow.setState({ codes: null });

/** One change from its password to the backup codes that it may bring. */
export function TwoStepDialog() {
  const id = useId();
  const { flow, codes } = useTwoStepFlow();
  if (!flow && !codes) return null;
  return (
    <Dialog
      aria-labelledby={id}
      width={440}
      staysOnPress={codes !== null}
      onClose={codes ? closeCodes : closeForm}
    >
      <DialogTitle id={id}>{codes ? "Your backup codes" : flow && TITLES[flow]}</DialogTitle>
      {codes && <BackupCodes key={codes.join()} codes={codes} onClose={closeCodes} />}
      {flow && !codes && <TwoStepForm flow={flow} onClose={closeForm} />}
    </Dialog>
  );
}
