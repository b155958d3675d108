import { app } from "electron";
import { build } from "../../../bridge/build";
import { readOrigin } from "../../../bridge/origin";

/** Only such a run listens to the environment: nobody can talk an installed app into another page. */
export const isDevelopmentRun = !build.release && !app.isPackaged;

/** A second copy that runs beside a normal one, with a data folder of its own. */
export const isSecondWindow = isDevelopmentRun && process.env.NIMBRO_RUN === "second";

/** The origin that serves the app page in place of the built file. */
export const pageServer = isDevelopmentRun
  ? readOrigin(process.env.NIMBRO_PAGE_SERVER ?? "")
  : null;

/**
 * What goes first on the command line when the system starts the app. Electron's bare program has to
 * be told which app to run, and whose lock to knock on.
 */
export const startArguments = (): string[] =>
  app.isPackaged ? [] : [app.getAppPath(), `--user-data-dir=${app.getPath("userData")}`];
