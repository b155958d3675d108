/*
 * Helps somebody find out why no notifications show: a button sends a test, and another opens the
 * system's settings where the host can do that. The text starts with what to try and, after a
 * test, turns to what to check.
 */
import { useState } from "react";
import { nimbro } from "../../../foundation/bridge";
import { Button } from "../../../foundation/controls/Button";
import { isMac } from "../../../foundation/platform";
import { Row } from "../../../foundation/rows/Row";

const BEFORE = `Send a test. If it doesn’t show, ${isMac ? "macOS" : "Windows"} has Nimbro’s notifications turned off.`;

const AFTER = isMac
  ? "Nothing showed up? Turn on Allow notifications (and Badges, for the unread count on the Dock icon) for Nimbro in System Settings."
  : "Nothing showed up? Check that notifications are on for Nimbro in Windows settings, and that Do not disturb is off.";

/** The host knows no way to the settings of a Linux desktop. */
const canOpenSettings = nimbro.platform !== "linux";

/** For when the system keeps notifications to itself. */
export function NotificationCheckRow() {
  // Goes back to false only when the row is mounted anew.
  const [tested, setTested] = useState(false);

  function test(): void {
    // Set without waiting for the test: whether a notification really showed is for the user to
    // see, so the advice comes either way.
    setTested(true);
    void nimbro.notifications.test(false);
  }

  return (
    <Row label="Not seeing notifications?" about={tested ? AFTER : BEFORE}>
      {() => (
        <>
          <Button small look="quiet" onClick={test}>
            Send a test
          </Button>
          {canOpenSettings && (
            <Button small look="quiet" onClick={nimbro.notifications.openSettings}>
              {isMac ? "Open System Settings" : "Open settings"}
            </Button>
          )}
        </>
      )}
    </Row>
  );
}
