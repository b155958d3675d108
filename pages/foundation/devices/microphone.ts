/*
 * Opens the chosen microphone, or another one where that is unplugged.
 */
import { audioCapture, getCallPrefs } from "./callPrefs";
import { withChosen } from "./withChosen";

/**
 * `exactly` is spread last, so that it replaces the `deviceId` that is only wished for.
 */
export const openMicrophone = (prefs = getCallPrefs()) =>
  withChosen(prefs.micId, (exactly) =>
    navigator.mediaDevices.getUserMedia({ audio: { ...audioCapture(prefs), ...exactly } }),
  );
