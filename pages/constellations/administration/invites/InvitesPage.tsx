import { Empty, Sections } from "../../../foundation/rows/Section";
import { useConstellation } from "../../basics/here";
import { can } from "../../basics/rights";
import { FriendsSection } from "./FriendsSection";
import { LinksSection } from "./LinksSection";

/** Brings people in: friends who are asked, and whoever has a link. */
export function InvitesPage() {
  const mayInvite = useConstellation((detail) => can(detail, "invite"));
  if (!mayInvite) return <Empty>Your role can’t invite people here.</Empty>;
  return (
    <Sections>
      <FriendsSection />
      <LinksSection />
    </Sections>
  );
}
