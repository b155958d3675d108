import { NativeImage } from "./nativeImage";
import { scenery } from "./scenery";

/** A screen or a window. Its pictures are data addresses. */
export interface Capturable {
  id: string;
  name: string;
  thumbnail?: string;
  icon?: string;
}

export interface CaptureSource extends Electron.Video {
  thumbnail: NativeImage;
  appIcon: NativeImage | null;
}

/** Null when the system refuses to list them. */
export const capturable = { sources: scenery as Capturable[] | null };

/** Not by `nativeImage`: that reads no SVG, in which the scenery is drawn. */
const picture = (path = "") =>
  Object.assign(new NativeImage({ path, size: null, template: false }), { isEmpty: () => !path });

export const desktopCapturer = {
  async getSources({ types, fetchWindowIcons }: Electron.SourcesOptions): Promise<CaptureSource[]> {
    if (!capturable.sources) throw new Error("Failed to get sources.");
    return capturable.sources
      .filter(({ id }) => types.some((type) => id.startsWith(`${type}:`)))
      .map(({ id, name, thumbnail, icon }) => ({
        id,
        name,
        thumbnail: picture(thumbnail),
        appIcon: fetchWindowIcons && icon ? picture(icon) : null,
      }));
  },
} satisfies { [Name in keyof Electron.DesktopCapturer]?: unknown };
