import { useAccountDetails } from "../../people/basics/accountDetails";
import { useMyAccount } from "../../people/basics/myAccount";
import type { PageProps } from "../pageList";
import { Card, Section, Sections } from "../rows/Section";
import styles from "./AccountSettings.module.css";
import { DeleteAccount } from "./DeleteAccount";
import { DevicesSettings } from "./devices/DevicesSettings";
import { EmailSettings } from "./email/EmailSettings";
import { PasswordForm } from "./PasswordForm";
import { TwoStepSettings } from "./twoStep/TwoStepSettings";
import { Username } from "./Username";

export function AccountSettings({ me }: PageProps) {
  // What the sign-in said holds until the details come.
  const wasRestricted = useMyAccount(({ restricted }) => restricted);
  const details = useAccountDetails();
  const restricted = details?.restricted ?? wasRestricted;
  return (
    <Sections>
      <Username me={me} />
      <Section title="Email">
        <EmailSettings details={details} restricted={restricted} />
      </Section>
      {!restricted && (
        <Section title="Two-step sign-in">
          <TwoStepSettings />
        </Section>
      )}
      <Section title="Where you’re signed in">
        <DevicesSettings />
      </Section>
      <Section title="Password">
        <Card>
          <PasswordForm />
        </Card>
      </Section>
      {restricted ? (
        <p className={styles.family}>
          Your account is managed by your family, so they take care of changing your email or
          deleting the account.
        </p>
      ) : (
        <Section danger title="Danger zone">
          <DeleteAccount />
        </Section>
      )}
    </Sections>
  );
}
