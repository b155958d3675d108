import { useState } from "react";
import { IconButton } from "../../../foundation/controls/IconButton";
import { MoreIcon } from "../../../foundation/icons/people";
import { ClearDialog } from "../../clearing/ClearDialog";
import type { PinsOpener } from "../../pins/PinsButton";
import { PinsPanel } from "../../pins/PinsPanel";
import { MoreMenu, MuteMenu } from "./menus";

/** What the button leads to; one of them at a time. */
type Step = "more" | "mute" | "clear";

export function MoreButton({ pins }: { pins: PinsOpener }) {
  const [button, setButton] = useState<HTMLButtonElement | null>(null);
  const [step, setStep] = useState<Step | null>(null);
  const close = () => setStep(null);
  return (
    <>
      <IconButton
        ref={setButton}
        label="More"
        aria-haspopup="menu"
        aria-expanded={step === "more" || step === "mute"}
        onClick={() => {
          pins.setOpen(false);
          setStep(step === "more" ? null : "more");
        }}
      >
        <MoreIcon size={20} />
      </IconButton>
      {button && step === "more" && (
        <MoreMenu at={button} onStep={setStep} onPins={() => pins.setOpen(true)} onClose={close} />
      )}
      {button && step === "mute" && <MuteMenu at={button} onClose={close} />}
      {button && pins.isOpen && (
        <PinsPanel at={pins.button ?? button} onClose={() => pins.setOpen(false)} />
      )}
      {step === "clear" && <ClearDialog onClose={close} />}
    </>
  );
}
