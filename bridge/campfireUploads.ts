/*
 * Decides whether a file may go to a campaign, judging by the campaign's id, the kind of upload,
 * and the file's size and type. Each kind has one rule in a map, which keeps the accepted types
 * and the byte limit next to the sentences for breaking them. The check stops at the first
 * problem, so a file with several faults is told of one.
 */
import { isOneOf, isUserId } from "./checks";
import { REFUSED } from "./records/ApiResult";
import type { CampfireUploadKind } from "./records/tabletop/Campfire";
import { MIB, PHOTO_TYPES } from "./uploads";

export const AUDIO_TYPES = [
  "audio/mpeg",
  "audio/mp3",
  "audio/ogg",
  "audio/mp4",
  "audio/x-m4a",
  "audio/m4a",
  "audio/aac",
  "audio/wav",
  "audio/x-wav",
  "audio/wave",
  "audio/vnd.wave",
] as const;

interface UploadRule {
  types: readonly string[];
  wrongType: string;
  maxBytes: number;
  tooLarge: string;
}

const PICTURE = { types: PHOTO_TYPES, wrongType: "Pictures can be PNG, JPEG, WebP or GIF." };
const SOUND = { types: AUDIO_TYPES, wrongType: "Music can be MP3, Ogg, M4A or WAV." };

/**
 * The keys are typed `unknown` so that an unchecked kind can be looked up. `satisfies` makes a
 * kind without a rule a compile error.
 */
const CAMPFIRE_UPLOADS = new Map<unknown, UploadRule>(
  Object.entries({
    map: { ...PICTURE, maxBytes: 25 * MIB, tooLarge: "Map pictures can be up to 25 MB." },
    token: { ...PICTURE, maxBytes: 8 * MIB, tooLarge: "Token pictures can be up to 8 MB." },
    portrait: { ...PICTURE, maxBytes: 8 * MIB, tooLarge: "Portraits can be up to 8 MB." },
    handout: { ...PICTURE, maxBytes: 8 * MIB, tooLarge: "Handout pictures can be up to 8 MB." },
    audio: { ...SOUND, maxBytes: 20 * MIB, tooLarge: "Music files can be up to 20 MB." },
  } satisfies Record<CampfireUploadKind, UploadRule>),
);

/** Why a file can't go to a campaign, as a sentence for the user; null when it can. */
export function campfireUploadProblem(
  campaignId: unknown,
  kind: unknown,
  size: number,
  type: unknown,
): string | null {
  const rule = CAMPFIRE_UPLOADS.get(kind);
  if (!isUserId(campaignId) || !rule) return REFUSED.message;
  // Matching is exact after lowering: "Audio/MPEG" passes, "audio/ogg; codecs=opus" does not.
  if (typeof type !== "string" || !isOneOf(type.toLowerCase(), rule.types)) return rule.wrongType;
  if (size === 0) return "That file is empty.";
  // The limit itself still fits: a token of exactly 8 * MIB bytes passes, one byte more is
  // refused.
  return size > rule.maxBytes ? rule.tooLarge : null;
}
