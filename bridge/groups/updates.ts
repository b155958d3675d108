import { askFor, hear, tell } from "../operation";

/** Automatic updates of the installed app. */
export const updates = {
  /** The version that is downloaded and ready to install. */
  status: askFor<[], string | null>(null),
  /** "unavailable" where automatic updates are not set up. */
  checkNow: askFor<[], "checking" | "unavailable">("unavailable"),
  /** Quits, installs the update that is ready and starts again. */
  restart: tell<[]>(),
  onReady: hear((version) => typeof version === "string"),
};
