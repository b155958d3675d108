// What sites would say of their pages. Nothing is fetched.
import type { LinkPreview } from "../../../../bridge/records/MessageCards";

const LINK = /https?:\/\/[^\s<>`]*[^\s<>`.,;:!?)*_~|]/;

const SITES = new Map<string, Partial<LinkPreview>>([
  [
    "fieldnotes.example",
    {
      siteName: "Field Notes",
      description:
        "No firefly leads the others. Each sees its neighbours flash and shortens its own wait a little, until the whole bank blinks as one.",
      image: { width: 480, height: 252 },
    },
  ],
  [
    "crumbs.example",
    {
      siteName: "Crumb Society 🍞",
      description: "An evening to mix, a night to wait and a morning to show off.",
      image: { width: 240, height: 240 },
    },
  ],
]);

/** Of the first address in a text. One of an unknown site tells only its own words. */
export function linkPreviewOf(body: string): LinkPreview | null {
  const [url] = LINK.exec(body) ?? [];
  if (!url || !URL.canParse(url)) return null;
  const { hostname, pathname } = new URL(url);
  const words = pathname.split("/").findLast(Boolean)?.replace(/[-_]+/g, " ");
  const title = words ? words.charAt(0).toUpperCase() + words.slice(1) : hostname;
  return { url, siteName: null, title, description: null, image: null, ...SITES.get(hostname) };
}
