import { existsSync } from "node:fs";
import { inner, type Offers } from "./offer";

/** Nothing draws the host's pictures here, so a picture is what was asked of which file. */
export interface Picture {
  /** A file, or a data address. */
  path: string;
  size: Electron.ResizeOptions | null;
  template: boolean;
}

const PNG_DATA = "data:image/png;base64,iVBORw0KGgo";

export class NativeImage implements Offers<Electron.NativeImage, NativeImage, "resize"> {
  readonly [inner]: Picture;

  constructor(picture: Picture) {
    this[inner] = picture;
  }

  isEmpty = () => !this[inner].path.startsWith(PNG_DATA) && !existsSync(this[inner].path);
  toDataURL = () => this[inner].path;
  resize = (size: Electron.ResizeOptions): NativeImage => new NativeImage({ ...this[inner], size });

  setTemplateImage(template: boolean): void {
    this[inner].template = template;
  }
}

const create = (path: string) => new NativeImage({ path, size: null, template: false });

export const nativeImage = {
  createFromPath: create,
  createFromDataURL: create,
} satisfies { [Name in keyof typeof Electron.NativeImage]?: unknown };
