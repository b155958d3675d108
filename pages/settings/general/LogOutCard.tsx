/*
 * Shows who is signed in and a button that logs out through the current session's onLogout. The
 * button turns busy on the first press and stays so.
 */
import { useState } from "react";
import { session } from "../../foundation/answers/session";
import { Button } from "../../foundation/controls/Button";
import { LogOutIcon } from "../../foundation/icons/people";
import { Row } from "../../foundation/rows/Row";
import { Card } from "../../foundation/rows/Section";

export function LogOutCard({ username }: { username: string }) {
  // For good: the session ends whatever the server answers.
  const [leaving, setLeaving] = useState(false);

  function logOut(): void {
    // Set before the call and never set back, so a second press can't call onLogout again while
    // the session is ending.
    setLeaving(true);
    session()?.onLogout();
  }

  return (
    <Card>
      <Row label="Log out" about={`Signed in as @${username} on this device`}>
        {(control) => (
          <Button
            {...control}
            small
            look="quiet"
            disabled={leaving}
            aria-busy={leaving}
            onClick={logOut}
          >
            <LogOutIcon size={16} />
            Log out
          </Button>
        )}
      </Row>
    </Card>
  );
}
