/** Made when the app is built: see `scripts/emojiPictures.ts`. */
declare module "virtual:emoji-pictures" {
  /** The address of the pictures' folder. */
  export const base: string;
  /** Each picture's file name, without ".svg". */
  export const names: string[];
  /** "pack-0.json" holds the shapes of the first so many names, "pack-1.json" that of the next. */
  export const packSize: number;
}
