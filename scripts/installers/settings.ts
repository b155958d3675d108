import { join } from "node:path";
import type { Configuration } from "electron-builder";
import type { BuildSettings } from "../../bridge/build.ts";
import { readFeed } from "../../bridge/origin.ts";

const ENTITLEMENTS = join(import.meta.dirname, "entitlements.plist");

/** What these packages are made from, and what they bring for other systems. */
const UNUSED = [
  "!node_modules/koffi/{cnoke.cjs,doc,lib,vendor}",
  "!node_modules/koffi/src/koffi/{CMakeLists.txt,src/!(*.cjs)}",
  "!node_modules/uiohook-napi/{build,libuiohook,src}",
  `!node_modules/uiohook-napi/prebuilds/!(\${platform}-\${arch})`,
  "!node_modules/uiohook-napi/prebuilds/*/node.*",
];

/**
 * How the build in the folder `built` is packed. Signing needs no setting: the packaging tool takes
 * the certificate and Apple's account from the environment (CSC_LINK, APPLE_ID and their kin).
 */
export function packSettings(build: BuildSettings, built: string): Configuration {
  const feed = readFeed(build.updateFeed);
  return {
    appId: build.appId,
    copyright: build.legalNotice,
    // Windows names the app's folders after the package, which would give "@nimbrodesktop".
    extraMetadata: { name: "nimbro" },
    // Sounds and drawings have gone into the pages; the host reads only these pictures.
    files: ["resources/*.png", { from: built, to: "out" }, "!**/*.map", ...UNUSED],
    // Packages are bundled into the build, but for those with programs of their own. What the system
    // loads is kept out of the archive by itself; this one has to start.
    asarUnpack: ["node_modules/audiotee/bin"],
    npmRebuild: false,
    // Otherwise any program could start the signed app as its tool, and so read the session.
    electronFuses: {
      runAsNode: false,
      enableNodeOptionsEnvironmentVariable: false,
      enableNodeCliInspectArguments: false,
      onlyLoadAppFromAsar: true,
      // The pages load their modules from `file:`.
      grantFileProtocolExtraPrivileges: true,
      // The change breaks the signature that Electron comes with. No new Mac starts an app without.
      resetAdHocDarwinSignature: true,
    },
    icon: "resources/icon.png",
    // For macOS. On Windows the app claims the scheme itself, and its installer starts it.
    protocols: { name: "Nimbro link", schemes: ["nimbro"] },
    // Only described to the updater: nothing is uploaded from here.
    publish: feed ? { provider: "generic", url: feed } : null,

    win: { target: { target: "nsis", arch: "x64" } },
    nsis: { artifactName: `Nimbro-\${version}-setup.exe` },

    mac: {
      target: { target: "dmg", arch: ["arm64", "x64"] },
      category: "public.app-category.social-networking",
      hardenedRuntime: true,
      entitlements: ENTITLEMENTS,
      entitlementsInherit: ENTITLEMENTS,
      extendInfo: {
        NSMicrophoneUsageDescription: "Nimbro uses your microphone for calls and voice notes.",
        NSCameraUsageDescription: "Nimbro uses your camera for video calls and going live.",
        NSAudioCaptureUsageDescription: "Nimbro sends your computer's sound with a shared screen.",
      },
      // On macOS the app does not update itself.
      publish: null,
    },
    dmg: { artifactName: `Nimbro-\${version}-\${arch}.dmg`, writeUpdateInfo: false },
  };
}
