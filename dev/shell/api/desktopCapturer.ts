import { type NativeImage, nativeImage } from "./nativeImage";

/** A screen or a window. Its pictures are data addresses. */
export interface Capturable {
  id: string;
  name: string;
  thumbnail?: string;
  icon?: string;
}

export interface CaptureSource extends Electron.Video {
  thumbnail: NativeImage;
  /** Null, whatever Electron's types say, for a screen and when no icons were asked for. */
  appIcon: NativeImage | null;
}

/** Null when the system refuses to list them. */
export const capturable = {
  sources: [{ id: "screen:0:0", name: "Entire screen" }] as Capturable[] | null,
};

export const desktopCapturer = {
  async getSources({ types, fetchWindowIcons }: Electron.SourcesOptions): Promise<CaptureSource[]> {
    if (!capturable.sources) throw new Error("Failed to get sources.");
    return capturable.sources
      .filter(({ id }) => types.some((type) => id.startsWith(`${type}:`)))
      .map(({ id, name, thumbnail = "", icon }) => ({
        id,
        name,
        thumbnail: nativeImage.createFromDataURL(thumbnail),
        appIcon: fetchWindowIcons && icon ? nativeImage.createFromDataURL(icon) : null,
      }));
  },
} satisfies { [Name in keyof Electron.DesktopCapturer]?: unknown };
