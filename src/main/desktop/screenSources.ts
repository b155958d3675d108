// A page never names a source to the system. It tells the host what the person picked, and asks to
// capture; the system then asks the host what to capture.
import { type DesktopCapturerSource, desktopCapturer, type NativeImage } from "electron";
import type { ScreenSource } from "../../../bridge/records/ScreenSource";
import { screenSoundSupport } from "./screenSound/support";

const CHOICE_GOOD_FOR_MS = 15_000;
const OWN_TITLE = "Nimbro";

const FOR_THE_PICKER = { thumbnailSize: { width: 320, height: 180 }, fetchWindowIcons: true };
/** Not 0 by 0: without any thumbnail, macOS may leave sources out. */
const FOR_A_SEARCH = { thumbnailSize: { width: 16, height: 16 }, fetchWindowIcons: false };

let lastListing: DesktopCapturerSource[] = [];
let choice: { id: string; at: number; sound: boolean } | null = null;

const sources = (pictures: typeof FOR_THE_PICKER) =>
  desktopCapturer.getSources({ types: ["screen", "window"], ...pictures });

const dataAddress = (picture: NativeImage | null) =>
  picture && !picture.isEmpty() ? picture.toDataURL() : null;

const describe = ({ id, name, thumbnail, appIcon }: DesktopCapturerSource): ScreenSource => ({
  id,
  name,
  kind: id.startsWith("screen:") ? "screen" : "window",
  thumbnail: dataAddress(thumbnail) ?? "",
  icon: dataAddress(appIcon),
});

export async function screenSources(): Promise<ScreenSource[]> {
  try {
    lastListing = await sources(FOR_THE_PICKER);
    return lastListing
      .map(describe)
      .filter(({ kind, name }) => kind === "screen" || name !== OWN_TITLE);
  } catch {
    return [];
  }
}

export function chooseScreen(id: string, sound: boolean): true {
  choice = { id, at: performance.now(), sound };
  return true;
}

async function findSource(id: string): Promise<DesktopCapturerSource | undefined> {
  const among = (listing: DesktopCapturerSource[]) => listing.find((source) => source.id === id);
  try {
    return among(lastListing) ?? among(await sources(FOR_A_SEARCH));
  } catch (error) {
    console.warn("[screen share] listing failed", error);
  }
}

/** A choice serves one request to capture, whatever comes of it. */
export async function pickedScreen() {
  const taken = choice;
  choice = null;
  if (!taken || performance.now() - taken.at > CHOICE_GOOD_FOR_MS) return null;
  const source = await findSource(taken.id);
  return source ? { source, sound: taken.sound && screenSoundSupport() === "system" } : null;
}
