export const MIB = 1024 * 1024;

export const FILE_MAX_BYTES = 25 * MIB;
export const VIDEO_MAX_BYTES = 64 * MIB;
export const VOICE_MAX_BYTES = 6 * MIB;
/** For photos of people and groups, header pictures, icons and banners. */
export const PHOTO_MAX_BYTES = 8 * MIB;
/** For the photo that a sticker is made from. */
export const STICKER_PHOTO_MAX = 15 * MIB;
/** For a constellation's emoji and stickers. */
export const EMOJI_PICTURE_MAX_BYTES = 2 * MIB;

export const PHOTO_TYPES = ["image/jpeg", "image/png", "image/webp", "image/gif"] as const;
export type PhotoType = (typeof PHOTO_TYPES)[number];

export const looksLikeVideo = (name: string): boolean => /\.(?:mp4|m4v|mov|webm)$/i.test(name);
