import { useEffect } from "react";
import type { TwoStepStatus } from "../../../../bridge/records/TwoStepStatus";
import { Tag } from "../../../foundation/controls/Badge";
import { Button } from "../../../foundation/controls/Button";
import { Row } from "../../../foundation/rows/Row";
import { Card } from "../../../foundation/rows/Section";
import { type TwoStepFlow, useTwoStepFlow } from "../../basics/twoStepFlow";
import styles from "./TwoStepCard.module.css";
import { useTwoStep } from "./twoStep";

const start = (flow: TwoStepFlow) => () => useTwoStepFlow.setState({ flow });

/** How my account asks for a code after the password, and the ways to change that. */
export function TwoStepCard() {
  const status = useTwoStep();
  useEffect(() => () => useTwoStepFlow.setState({ flow: null }), []);

  return (
    <Card>
      {!status && <Row label="Loading…" />}
      {status && (status.enabled ? <WhenOn {...status} /> : <WhenOff {...status} />)}
    </Card>
  );
}

const Label = ({ on }: { on: boolean }) => (
  <span className={styles.label}>
    Two-step sign-in <Tag tone={on ? "success" : "neutral"}>{on ? "On" : "Off"}</Tag>
  </span>
);

const WhenOff = ({ emailVerified }: TwoStepStatus) => (
  <Row
    label={<Label on={false} />}
    about={
      <>
        After your password, Nimbro asks for a code we send you, so a stolen password isn’t enough
        to get in.
        {!emailVerified && (
          <span className={styles.warning}>
            Confirm your email first (above), so codes can reach you.
          </span>
        )}
      </>
    }
  >
    {() => (
      <Button small disabled={!emailVerified} onClick={start("on")}>
        Turn on
      </Button>
    )}
  </Row>
);

function WhenOn({ email, phone, smsAvailable, backupCodesLeft }: TwoStepStatus) {
  const places = phone ? `${phone} by text, or ${email}` : email;
  const codes = backupCodesLeft === 1 ? "code" : "codes";
  return (
    <>
      <Row
        label={<Label on />}
        about={`Codes go to ${places}. ${backupCodesLeft} backup ${codes} left.`}
      />
      <Row label="Codes by text" about={aboutTexts(smsAvailable, phone)}>
        {() =>
          smsAvailable && (
            <Button look="quiet" small onClick={start(phone ? "remove-phone" : "phone")}>
              {phone ? "Remove phone" : "Add a phone"}
            </Button>
          )
        }
      </Row>
      <Row
        label="Backup codes"
        about="For when your email and phone can't be reached. Getting new ones turns the old ones off."
      >
        {() => (
          <Button look="quiet" small onClick={start("backup")}>
            New backup codes
          </Button>
        )}
      </Row>
      <Row label="Turn off two-step sign-in">
        {() => (
          <Button look="wary" small onClick={start("off")}>
            Turn off
          </Button>
        )}
      </Row>
    </>
  );
}

function aboutTexts(smsAvailable: boolean, phone: string | null): string {
  if (!smsAvailable) return "Codes by text are coming soon. For now they come by email.";
  return phone ? `Texts go to ${phone}.` : "Get codes by text too (email stays as a backup).";
}
