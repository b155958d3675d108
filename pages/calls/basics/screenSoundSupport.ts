import { nimbro } from "../../foundation/bridge";
import { perSession } from "../../foundation/session";

/** It stays the same for as long as the app runs. */
export const screenSoundSupport = perSession(() => nimbro.calls.screenSound.support());
