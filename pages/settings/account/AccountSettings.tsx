/*
 * Lays out the sections of the account page and chooses them by whether the account is restricted.
 * A restricted account gets no two-step section, and a note about the family stands where the
 * danger zone would be. The other sections are drawn either way, and EmailCard is told of the
 * restriction too.
 */
import { Card, Section, Sections, SmallPrint } from "../../foundation/rows/Section";
import { useAccountDetails } from "../../people/basics/account/accountDetails";
import { useMyAccount } from "../../people/basics/account/myAccount";
import type { PageProps } from "../pageList";
import { DeleteAccountCard } from "./DeleteAccountCard";
import { DevicesCard } from "./devices/DevicesCard";
import { EmailCard } from "./email/EmailCard";
import { PasswordForm } from "./PasswordForm";
import { TwoStepCard } from "./twoStep/TwoStepCard";
import { UsernameCard } from "./UsernameCard";

export function AccountSettings({ me }: PageProps) {
  // What the sign-in said holds until the details come.
  const wasRestricted = useMyAccount(({ restricted }) => restricted);
  const details = useAccountDetails();
  // With `||`, a false in the details would lose to a true from the sign-in. With `??`, true from
  // the sign-in and false from the details give false, and deletion is offered.
  const restricted = details?.restricted ?? wasRestricted;
  return (
    <Sections>
      <UsernameCard me={me} />
      <Section title="Email">
        <EmailCard details={details} restricted={restricted} />
      </Section>
      {!restricted && (
        <Section title="Two-step sign-in">
          <TwoStepCard />
        </Section>
      )}
      <Section title="Where you’re signed in">
        <DevicesCard />
      </Section>
      <Section title="Password">
        <Card>
          <PasswordForm />
        </Card>
      </Section>
      {restricted ? (
        <SmallPrint>
          Your account is managed by your family, so they take care of changing your email or
          deleting the account.
        </SmallPrint>
      ) : (
        <Section danger title="Danger zone">
          <DeleteAccountCard />
        </Section>
      )}
    </Sections>
  );
}
