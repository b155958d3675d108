import { Button, LinkButton } from "../../foundation/controls/Button";
import { StatusScreen } from "../../foundation/StatusScreen";

interface Props {
  /** Missing while a try is out. */
  onTryNow?: () => void;
  onOtherAccount: () => void;
}

/** Somebody is still signed in, but the server could not be asked who. */
export const OfflineScreen = ({ onTryNow, onOtherAccount }: Props) => (
  <StatusScreen
    heading="Can't reach Nimbro"
    message="You're still signed in."
    detail="Nimbro opens by itself as soon as there's a connection."
    action={
      <Button aria-disabled={!onTryNow} aria-busy={!onTryNow} onClick={onTryNow}>
        {onTryNow ? "Try again now" : "Trying…"}
      </Button>
    }
    footnote={<LinkButton onClick={onOtherAccount}>Use another account</LinkButton>}
  />
);
