import { app } from "./app";
import { offer } from "./offer";

export const schemes = { privileged: null as Electron.CustomScheme[] | null };

export const protocol = offer<Electron.Protocol>()({
  registerSchemesAsPrivileged(privileged) {
    if (app.isReady()) throw new Error("Schemes have to be registered before the app is ready");
    // Electron forgets the first call without a word.
    if (schemes.privileged) throw new Error("Schemes have to be registered in one call");
    schemes.privileged = privileged;
  },
});
