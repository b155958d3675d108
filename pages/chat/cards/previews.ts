import type { Message } from "../../../bridge/records/Message";
import type { LinkPreview } from "../../../bridge/records/MessageCards";
import { inviteCodeIn } from "../../constellations/basics/ways/inviteCodes";
import { mediaUrl } from "../../foundation/mediaAddresses";
import { hashOf } from "../../foundation/text/hash";

/** The link of an invite has a card of its own, which says more. */
export const shownPreview = ({ linkPreview }: Message): LinkPreview | null =>
  linkPreview && !inviteCodeIn(linkPreview.url) ? linkPreview : null;

/** An edit may bring another link, and so another picture, perhaps some time later. */
export const previewImageUrl = ({ conversationId, id, editedAt, linkPreview }: Message) =>
  editedAt && linkPreview
    ? mediaUrl("previews", conversationId, id, String(hashOf(linkPreview.url)))
    : mediaUrl("previews", conversationId, id);

/** A wide picture lies under the text, any other beside it. */
export const isWide = ({ image }: LinkPreview) =>
  !!image?.height && image.width * 10 >= image.height * 13;

/** Empty for an address that can't be read. */
export function siteOf({ siteName, url }: LinkPreview): string {
  if (siteName) return siteName;
  return URL.canParse(url) ? new URL(url).hostname.replace(/^www\./, "") : "";
}
