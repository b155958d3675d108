import { join } from "node:path";
import type { Configuration } from "electron-builder";
import type { BuildSettings } from "../../bridge/build.ts";
import { readFeed } from "../../bridge/origin.ts";

const ENTITLEMENTS = join(import.meta.dirname, "entitlements.plist");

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
    files: ["resources/*.png", { from: built, to: "out" }, "!**/*.map"],
    // Packages are bundled into the build, but for this one: it is a program, which has to start.
    asarUnpack: ["node_modules/audiotee/bin"],
    npmRebuild: false,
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
