import type { LaunchOptions } from "../app/support/launch";

export type Look = Required<Pick<LaunchOptions, "platform" | "dark" | "size">>;

const SMALLEST = { width: 1000, height: 700 };
const LARGE = { width: 1440, height: 900 };
const SYSTEMS = { linux: "linux", win32: "windows", darwin: "macos" };

/** Half of all there are: any two of system, theme and size still meet in every way. */
export const LOOKS: Look[] = [
  { platform: "win32", dark: false, size: SMALLEST },
  { platform: "win32", dark: true, size: LARGE },
  { platform: "darwin", dark: false, size: LARGE },
  { platform: "darwin", dark: true, size: SMALLEST },
  { platform: "linux", dark: false, size: SMALLEST },
  { platform: "linux", dark: true, size: LARGE },
];

export const nameOf = ({ platform, dark, size }: Look) =>
  `${dark ? "dark" : "light"}.${size.width}.${SYSTEMS[platform]}`;
