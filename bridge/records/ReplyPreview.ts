import { amount, flag, id, nullable, optional, or, shape, textUpTo } from "../shape";
import { type Attachment, attachment } from "./Attachment";

/** What a reply quotes of the message that it answers. */
export interface ReplyPreview {
  id: string;
  senderId: string;
  body: string;
  deleted: boolean;
  attachment?: QuotedAttachment | null;
}

/** The first attachment of a quoted message. */
export interface QuotedAttachment extends Pick<Attachment, "kind" | "name"> {
  /** How many the message has in all. */
  count: number;
  voice?: boolean;
  video?: boolean;
}

/** Roomy, since a relay or a bot may add to what a person could write. */
const BODY_MAX = 16_000;

export const messageBody = or(textUpTo(BODY_MAX), "");

export const replyPreview = shape<ReplyPreview>({
  id,
  senderId: or(id, ""),
  body: messageBody,
  deleted: or(flag, false),
  attachment: nullable(
    shape<QuotedAttachment>({
      kind: attachment.fields.kind,
      name: attachment.fields.name,
      count: or(amount, 1),
      voice: optional(flag),
      video: optional(flag),
    }),
  ),
});
