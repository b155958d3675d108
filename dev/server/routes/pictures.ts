import { file, NOT_FOUND, picture } from "../http/reply";
import type { Route } from "../http/route";
import { download } from "../http/signedIn";
import { paintCover } from "../media/covers";
import { paint } from "../media/paint";
import { posterOf, uploadFor } from "../world/chats/attachments";
import { stickerFor } from "../world/chats/stickers";
import { sharedPicture } from "../world/constellations/emoji";
import { fileFor } from "../world/tabletop/files";
import { chatIn, messageIn, onChat, personIn } from "./lookUp";

type Versioned = { version: string | null; picture: Uint8Array | null } | null;

/** An older version is gone. */
const atVersion = (held: Versioned, { version }: { version: string }) =>
  picture(held?.version === version.toLowerCase() ? held.picture : null);

/** Of things that this server does not keep: each id has a painting of its own. */
const PAINTED = ["GET /bridge/avatars/:id/:hash"] as const;

/** Pictures and files, which the host fetches with the token alone. */
export const pictures: Route[] = [
  ...PAINTED.map((line) => download(line, ({ params }) => picture(paint(params.id)))),
  download("GET /campfire/files/:id", ({ world, me, params, range }) => {
    const { bytes, type } = fileFor(world, me, params.id);
    return type.startsWith("audio/") ? file(bytes(), type, range) : picture(bytes());
  }),
  download("GET /constellations/:id/icon/:version", ({ world, params: { id } }) =>
    picture(world.constellations.get(id.toLowerCase())?.icon ?? paint(id)),
  ),
  download("GET /constellations/:id/banner/:version", ({ world, params }) =>
    atVersion(world.constellations.get(params.id.toLowerCase())?.banner ?? null, params),
  ),
  download("GET /emoji/:id/image", ({ world, params: { id } }) =>
    picture(sharedPicture(world, id) ?? paint(id)),
  ),
  download("GET /games/cover/:id", ({ params }) => picture(paintCover(params.id))),
  download("GET /avatars/:userId/:version", (call) => {
    const { avatarVersion, photo } = personIn(call);
    return atVersion({ version: avatarVersion, picture: photo }, call.params);
  }),
  download("GET /headers/:userId/:version", (call) =>
    atVersion(personIn(call).header, call.params),
  ),
  download("GET /conversations/:chatId/photo/:version", (call) =>
    atVersion(chatIn(call).photo, call.params),
  ),
  download("GET /stickers/:id/image", ({ world, me, params }) =>
    picture(stickerFor(world, me, params.id).picture),
  ),
  download("GET /conversations/:chatId/messages/:messageId/preview-image", (call) => {
    const { linkPreview } = messageIn(call);
    return picture(linkPreview?.image && paint(linkPreview.url, linkPreview.image));
  }),
  download("GET /conversations/:chatId/attachments/:attachmentId/:variant", (call) => {
    const { attachment, bytes, videoType } = uploadFor(...onChat(call), call.params.attachmentId);
    switch (call.params.variant) {
      case "preview":
      case "full":
        return picture(attachment.kind === "image" ? bytes : null);
      case "poster":
        return picture(posterOf(attachment));
      case "video":
        return videoType ? file(bytes, videoType, call.range) : NOT_FOUND;
      case "file":
        return file(bytes, "application/octet-stream");
      default:
        return NOT_FOUND;
    }
  }),
];
