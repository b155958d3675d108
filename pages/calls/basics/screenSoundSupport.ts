import { perSession } from "../../foundation/answers/session";
import { nimbro } from "../../foundation/bridge";

/** It stays the same for as long as the app runs. */
export const screenSoundSupport = perSession(() => nimbro.calls.screenSound.support());
