/** Where the server is looked for when the setting names no web address. */
export const LOCAL_SERVER = "http://localhost:4000";

/** The origin of an http or https address; null for any other text. */
export function readOrigin(setting: string): string | null {
  const address = setting.trim();
  if (!URL.canParse(address)) return null;
  const { protocol, origin } = new URL(address);
  return protocol === "http:" || protocol === "https:" ? origin : null;
}

/** An https address without its trailing slash; null for any other text. */
export function readFeed(setting: string): string | null {
  const address = setting.trim();
  if (!URL.canParse(address)) return null;
  const { protocol, href } = new URL(address);
  return protocol === "https:" ? href.replace(/\/$/, "") : null;
}
