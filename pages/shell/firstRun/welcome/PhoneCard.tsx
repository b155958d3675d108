import { useState } from "react";
import { Button } from "../../../foundation/controls/Button";
import { PHONE_DOWNLOAD_URL } from "../../../foundation/site";
import { QrCodeIcon } from "../../icons";
import { QrImage } from "../../qr/QrImage";
import styles from "./cards.module.css";

/** The button that brought the picture up is gone, and the focus would be with it. */
function show(code: HTMLElement | null): void {
  code?.focus({ preventScroll: true });
  code?.scrollIntoView({ block: "center" });
}

export function PhoneCard() {
  const [shown, setShown] = useState(false);
  return (
    <div className={styles.card}>
      <h3>Nimbro on your phone</h3>
      <p>
        Scan to open the download page. Once it’s on your phone, you can sign in on any computer by
        scanning a QR code.
      </p>
      {shown ? (
        <div ref={show} tabIndex={-1} className={styles.code}>
          <QrImage
            text={PHONE_DOWNLOAD_URL}
            size={132}
            label="QR code that opens Nimbro's download page"
          />
        </div>
      ) : (
        <Button small look="quiet" onClick={() => setShown(true)}>
          <QrCodeIcon size={16} />
          Show QR to get the app
        </Button>
      )}
    </div>
  );
}
