// In place of the system's keyring, each data folder has a random key that only its owner can read.
import { createCipheriv, createDecipheriv, randomBytes } from "node:crypto";
import { existsSync, readFileSync, writeFileSync } from "node:fs";
import { offer } from "./offer";
import { ownPath } from "./paths";

const CIPHER = "aes-256-gcm";
const KEY_BYTES = 32;
const NONCE_BYTES = 12;
const TAG_BYTES = 16;

/** "basic_text" is Linux without a keyring, where Electron still claims to encrypt. */
export type Keyring = "available" | "unavailable" | "basic_text";

export const keyring = { kind: "available" as Keyring };

function key(): Buffer {
  if (keyring.kind === "unavailable") throw new Error("Encryption is not available.");
  const path = ownPath("key");
  if (!existsSync(path)) writeFileSync(path, randomBytes(KEY_BYTES), { mode: 0o600 });
  return readFileSync(path);
}

export const safeStorage = offer<Electron.SafeStorage>()({
  isEncryptionAvailable: () => keyring.kind !== "unavailable",
  getSelectedStorageBackend: () =>
    keyring.kind === "basic_text" ? "basic_text" : "gnome_libsecret",

  encryptString(text) {
    const nonce = randomBytes(NONCE_BYTES);
    const cipher = createCipheriv(CIPHER, key(), nonce);
    return Buffer.concat([nonce, cipher.update(text, "utf8"), cipher.final(), cipher.getAuthTag()]);
  },

  decryptString(bytes) {
    const nonce = bytes.subarray(0, NONCE_BYTES);
    const cipher = createDecipheriv(CIPHER, key(), nonce, { authTagLength: TAG_BYTES });
    cipher.setAuthTag(bytes.subarray(-TAG_BYTES));
    const sealed = bytes.subarray(NONCE_BYTES, -TAG_BYTES);
    return Buffer.concat([cipher.update(sealed), cipher.final()]).toString("utf8");
  },
});
