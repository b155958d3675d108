import { MEDIA_SCHEME, type MediaKind, type MediaParts, mediaServerPath } from "../../bridge/media";
import { isWeb, web } from "./platform";

const origin = isWeb ? web?.apiUrl : undefined;

/**
 * On the desktop the host fetches media, since it alone holds the token; a browser asks the server
 * itself. Nothing is encoded or checked here: the host refuses an address of the wrong form.
 */
export const mediaUrl = <Kind extends MediaKind>(kind: Kind, ...parts: MediaParts<Kind>) =>
  origin ? origin + mediaServerPath(kind, parts) : `${MEDIA_SCHEME}://${kind}/${parts.join("/")}`;

/** For code that fetches the bytes of a media address itself. */
export const mediaFetchInit: RequestInit | undefined = isWeb
  ? { credentials: "include" }
  : undefined;

export const avatarUrl = (userId: string, version: string) => mediaUrl("avatars", userId, version);

export const headerUrl = (userId: string, version: string) => mediaUrl("headers", userId, version);

export const gameCoverUrl = (key: string) => mediaUrl("game-covers", key);

export const groupPhotoUrl = (id: string, version: string) => mediaUrl("groups", id, version);

export const constellationBannerUrl = (id: string, version: string) =>
  mediaUrl("constellation-banners", id, version);

export const constellationIconUrl = (id: string, version: string) =>
  mediaUrl("constellation-icons", id, version);

export const customEmojiUrl = (id: string) => mediaUrl("emoji", id);

/** `reference` is a user id, a slash and a hash, just as a bridged message carries it. */
export const bridgeAvatarUrl = (reference: string) => mediaUrl("bridge-avatars", reference);
