/** Pages show the server's pictures, sounds and videos through addresses of this scheme. */
export const MEDIA_SCHEME = "nimbro-media";

/** For each kind of address: the parts that follow the kind, and where the server has the thing. */
const SERVER_PATHS = {
  avatars: (userId: string, version: string) => `/avatars/${userId}/${version}`,
  headers: (userId: string, version: string) => `/headers/${userId}/${version}`,
  groups: (id: string, version: string) => `/conversations/${id}/photo/${version}`,
  "game-covers": (key: string) => `/games/cover/${key}`,
  "constellation-icons": (id: string, version: string) => `/constellations/${id}/icon/${version}`,
  "constellation-banners": (id: string, version: string) =>
    `/constellations/${id}/banner/${version}`,
  emoji: (id: string) => `/emoji/${id}/image`,
  "bridge-avatars": (...userAndHash: string[]) => `/bridge/avatars/${userAndHash.join("/")}`,
  stickers: (id: string) => `/stickers/${id}/image`,
  /** With a number for its link once the message is edited: another's picture comes to the same place. */
  previews: (conversationId: string, messageId: string, ..._link: string[]) =>
    `/conversations/${conversationId}/messages/${messageId}/preview-image`,
  attachments: (conversationId: string, id: string, variant: string) =>
    `/conversations/${conversationId}/attachments/${id}/${variant === "voice" ? "file" : variant}`,
  campfire: (fileId: string) => `/campfire/files/${fileId}`,
};

export type MediaKind = keyof typeof SERVER_PATHS;
export type MediaParts<Kind extends MediaKind> = Parameters<(typeof SERVER_PATHS)[Kind]>;

/** Nothing is encoded or checked here. */
export function mediaServerPath(kind: MediaKind, parts: readonly string[]): string {
  const pathOf: (...parts: string[]) => string = SERVER_PATHS[kind];
  return pathOf(...parts);
}
