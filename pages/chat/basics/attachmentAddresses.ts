// Where a page loads what a message carries.
import { mediaUrl } from "../../foundation/mediaAddresses";
import { isWeb } from "../../foundation/platform";

const playsOpus = () =>
  ["webm", "ogg"].every((container) => new Audio().canPlayType(`audio/${container}; codecs=opus`));

/** The server converts a voice message for a browser that can't play it as it was recorded. */
const VOICE_VARIANT = isWeb && !playsOpus() ? "m4a" : "voice";

export const photoUrl = (conversationId: string, id: string, variant: "preview" | "full") =>
  mediaUrl("attachments", conversationId, id, variant);

export const posterUrl = (conversationId: string, id: string) =>
  mediaUrl("attachments", conversationId, id, "poster");

export const videoUrl = (conversationId: string, id: string) =>
  mediaUrl("attachments", conversationId, id, "video");

export const voiceUrl = (conversationId: string, id: string) =>
  mediaUrl("attachments", conversationId, id, VOICE_VARIANT);
