// The short texts that stand for attachments.
import type { Attachment } from "../../../bridge/records/Attachment";
import type { QuotedAttachment } from "../../../bridge/records/ReplyPreview";

const KB = 1024;
const MB = 1024 * KB;
const EXTENSION = /.\.([^.]{1,6})$/s;

/** "0:07", "5:00". */
export function voiceTime(ms: number): string {
  const seconds = Math.max(0, Math.round(ms / 1000));
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, "0")}`;
}

export function formatSize(bytes: number): string {
  if (bytes < KB) return `${bytes} B`;
  return bytes < MB ? `${Math.round(bytes / KB)} KB` : `${(bytes / MB).toFixed(1)} MB`;
}

/** "PDF" for "report.pdf"; "File" where the name doesn't say. */
export const fileTypeLabel = (name: string): string =>
  EXTENSION.exec(name)?.[1]?.toUpperCase() ?? "File";

const isImage = ({ kind }: Pick<Attachment, "kind">) => kind === "image";

/** One line for all that a message carries; empty when it carries nothing. */
export function attachmentSummary(attachments: readonly Attachment[]): string {
  const [first] = attachments;
  if (!first) return "";
  const count = attachments.length;
  const one = count === 1;
  if (one && first.sticker) return "Sticker";
  if (one && first.voice) return `Voice message (${voiceTime(first.voice.durationMs)})`;
  if (attachments.every(({ video }) => video)) return one ? "Video" : `${count} videos`;
  if (attachments.every(isImage)) return one ? "Photo" : `${count} photos`;
  if (attachments.some(isImage)) return `${count} attachments`;
  return one ? first.name : `${count} files`;
}

function quotedName(attachment: QuotedAttachment): string {
  if (attachment.voice) return "Voice message";
  if (attachment.video) return "Video";
  return isImage(attachment) ? "Photo" : attachment.name;
}

export const quoteSummary = (attachment: QuotedAttachment): string =>
  quotedName(attachment) + (attachment.count > 1 ? ` and ${attachment.count - 1} more` : "");
