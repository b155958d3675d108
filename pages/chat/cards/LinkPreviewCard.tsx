import type { Message } from "../../../bridge/records/Message";

/** What lies behind a message's first link. */
export function LinkPreviewCard({ message: { linkPreview } }: { message: Message }) {
  return linkPreview && <p>{linkPreview.title}</p>;
}
