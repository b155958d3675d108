// `npm run package:win` and `package:mac`: the installer of this system, in `dist/`.
import { Platform } from "electron-builder";
import { readFeed } from "../../bridge/origin.ts";
import { readBuildSettings } from "../buildSettings.ts";
import { pack } from "./pack.ts";

const platform = Platform.fromString(process.argv[2] ?? process.platform);
if (platform !== Platform.current()) {
  const system = platform === Platform.MAC ? "macOS" : "Windows";
  console.error(`The installer for ${system} is made on ${system}.`);
  process.exit(1);
}

const { server, updateFeed } = readBuildSettings(true);
console.log(`Building a release for the server at ${server} ...`);
if (platform === Platform.WINDOWS) {
  if (!readFeed(updateFeed)) {
    console.warn("NIMBRO_UPDATE_FEED names no https address: this release never updates itself.");
  } else if (!process.env.WIN_CSC_LINK && !process.env.CSC_LINK) {
    // The app learns its publisher's name from the certificate that it is signed with.
    console.warn("CSC_LINK names no certificate: this release can't check who signed its updates.");
  }
}
await pack({ targets: platform.createTarget() });
