// Pictures and sounds that people give to a campaign.
import { campfireUploadProblem } from "../../../bridge/campfireUploads";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import type { CampfireFile, CampfireUploadKind } from "../../../bridge/records/tabletop/Campfire";
import { inSession } from "../../foundation/answers/session";
import { nimbro } from "../../foundation/bridge";
import { cut } from "../../foundation/text/cut";

const NAME_MAX = 60;

export const IMAGE_ACCEPT = "image/png,image/jpeg,image/webp,image/gif";
export const AUDIO_ACCEPT = ".mp3,.ogg,.m4a,.wav,audio/mpeg,audio/ogg,audio/mp4,audio/wav";

/** By the end of the name, for files of which the system doesn't know the type. */
const EXT_TYPES = new Map([
  ["png", "image/png"],
  ["jpg", "image/jpeg"],
  ["jpeg", "image/jpeg"],
  ["webp", "image/webp"],
  ["gif", "image/gif"],
  ["mp3", "audio/mpeg"],
  ["ogg", "audio/ogg"],
  ["oga", "audio/ogg"],
  ["m4a", "audio/mp4"],
  ["mp4", "audio/mp4"],
  ["wav", "audio/wav"],
]);

const typeOf = ({ type, name }: Pick<File, "name" | "type">): string =>
  type ||
  (EXT_TYPES.get(name.slice(name.lastIndexOf(".") + 1).toLowerCase()) ??
    "application/octet-stream");

const invalid = (message: string) => ({ ok: false, error: "invalid", message }) as const;

/** Looks at the file before it reads it: a film that was picked by mistake would fill the memory. */
export async function uploadFile(
  campaignId: string,
  kind: CampfireUploadKind,
  file: File,
): Promise<ApiResult<CampfireFile>> {
  const type = typeOf(file);
  const problem = campfireUploadProblem(campaignId, kind, file.size, type);
  if (problem) return invalid(problem);
  const bytes = await file.arrayBuffer().catch(() => null);
  if (!bytes) return invalid("That file couldn't be read.");
  return nimbro.campfire.upload(campaignId, kind, bytes, type);
}

/** Lets the user pick one; null when they think better of it, or their session has ended meanwhile. */
export const pickFile = (accept: string): Promise<File | null> =>
  inSession(
    new Promise<File | null>((resolve) => {
      const chooser = document.createElement("input");
      Object.assign(chooser, { type: "file", accept, hidden: true });
      const end = () => {
        chooser.remove();
        resolve(chooser.files?.[0] ?? null);
      };
      chooser.addEventListener("change", end);
      chooser.addEventListener("cancel", end);
      document.body.append(chooser);
      chooser.click();
    }),
  );

/** A name for what is made of a file: its own, without the ending. */
export const nameOfFile = ({ name }: Pick<File, "name">, most = NAME_MAX): string =>
  cut(name.replace(/\.[^.]*$/, ""), most);
