import { existsSync } from "node:fs";
import { inner, type Offers } from "./offer";

/** Nothing draws the host's pictures here, so a picture is what was asked of which file. */
export interface Picture {
  path: string;
  size: Electron.ResizeOptions | null;
  template: boolean;
}

export class NativeImage implements Offers<Electron.NativeImage, NativeImage, "resize"> {
  readonly [inner]: Picture;

  constructor(picture: Picture) {
    this[inner] = picture;
  }

  isEmpty = () => !existsSync(this[inner].path);
  resize = (size: Electron.ResizeOptions): NativeImage => new NativeImage({ ...this[inner], size });

  setTemplateImage(template: boolean): void {
    this[inner].template = template;
  }
}

export const nativeImage = {
  createFromPath: (path: string) => new NativeImage({ path, size: null, template: false }),
} satisfies { [Name in keyof typeof Electron.NativeImage]?: unknown };
