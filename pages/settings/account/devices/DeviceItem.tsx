/*
 * Draws one device on which the account is signed in, with a button to end that. The row holds no
 * state of the signing out: `busy` disables its button whichever device is leaving, and `leaving`
 * changes the words on this one. The current device has no button and says "This device" in place
 * of its last activity.
 */
import type { SignedInDevice } from "../../../../bridge/records/Account";
import { shortDate } from "../../../foundation/avatars/timeTexts";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { MonitorIcon } from "../../../foundation/icons/calls";
import { Item } from "../../../foundation/rows/Item";
import { useMinuteClock, useTimeZone } from "../../../foundation/time/minuteClock";
import styles from "./DeviceItem.module.css";
import { deviceAppName, lastActive } from "./deviceTexts";

interface Props {
  device: SignedInDevice;
  /** Some device is being signed out. */
  busy: boolean;
  /** This one is. */
  leaving: boolean;
  /**
   * Called without the device, so the parent has to bind it to this row.
   */
  onSignOut: () => void;
}

export function DeviceItem({ device, busy, leaving, onSignOut }: Props) {
  // Without a `platform` the second line is left out, even if `appVersion` is known.
  const { current, online, deviceName, createdAt, platform, appVersion } = device;
  // Worked out inside the clock's selector, so the text follows the clock and not the last
  // drawing.
  const active = useMinuteClock(({ now }) => lastActive(device, now));
  useTimeZone();
  return (
    <Item
      badge={
        <span className={styles.badge} data-lit={current || online}>
          <MonitorIcon />
        </span>
      }
      name={<EmojiText text={deviceName ?? "Unknown device"} />}
      actions={
        !current && (
          <Button
            small
            look="quiet"
            aria-label={`Sign out of ${deviceName ?? "this device"}`}
            disabled={busy}
            aria-busy={leaving}
            onClick={onSignOut}
          >
            {leaving ? "Signing out…" : "Sign out"}
          </Button>
        )
      }
    >
      <p>
        {current ? <strong className={styles.current}>This device</strong> : active}
        {` · Signed in ${shortDate(createdAt)}`}
      </p>
      {platform !== undefined && (
        <p>
          {deviceAppName(platform)}
          {appVersion && ` · version ${appVersion}`}
        </p>
      )}
    </Item>
  );
}
