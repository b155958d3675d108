/*
 * Shows the invite link and the choice of who may send friend requests. Restricted accounts get no
 * link row, and the choice goes out through the change function that the page passes in.
 */
import { Card, Section } from "../../foundation/rows/Section";
import { SelectRow } from "../../foundation/rows/SelectRow";
import { useMyAccount } from "../../people/basics/account/myAccount";
import { useUserSettings } from "../../people/basics/account/userSettings";
import { InviteLinkRow } from "./InviteLinkRow";
import type { ChangeAccount } from "./useAccountChange";

const REQUESTS = [
  { value: "everyone", label: "Everyone" },
  { value: "nobody", label: "No one" },
] as const;

export function FriendsSection({ change }: { change: ChangeAccount }) {
  const restricted = useMyAccount((account) => account.restricted);
  // Undefined while the settings or this field are missing: the row then shows Everyone but is
  // disabled, so that fallback is never sent.
  const requests = useUserSettings(({ data }) => data?.friendRequests);
  return (
    <Section title="Friends">
      <Card>
        {!restricted && <InviteLinkRow />}
        <SelectRow
          label="Who can send me friend requests"
          about="With No one, people can’t send you requests, but you can still send them."
          place="requests"
          options={REQUESTS}
          value={requests ?? "everyone"}
          disabled={!requests}
          onChange={(choice) => change("friendRequests", choice)}
        />
      </Card>
    </Section>
  );
}
