import { Button } from "../../foundation/controls/Button";
import { LogOutIcon } from "../../foundation/icons/people";
import { session } from "../../foundation/session";
import { Row } from "../rows/Row";
import { Card } from "../rows/Section";

export const LogOutCard = ({ username }: { username: string }) => (
  <Card>
    <Row label="Log out" about={`Signed in as @${username} on this device`}>
      {(control) => (
        <Button {...control} small look="quiet" onClick={() => session()?.onLogout()}>
          <LogOutIcon size={16} />
          Log out
        </Button>
      )}
    </Row>
  </Card>
);
