// Node can read a certificate but not write one, so this spells out the least that it accepts.
import { generateKeyPairSync, sign, X509Certificate } from "node:crypto";

const hex = (digits: string) => Buffer.from(digits, "hex");

/** A value in DER: its tag, its length, its content. */
function der(tag: number, ...parts: (Buffer | string)[]): Buffer {
  const content = Buffer.concat(parts.map((part) => Buffer.from(part)));
  const { length } = content;
  const size = length < 128 ? [length] : [0x82, length >> 8, length & 255];
  return Buffer.concat([Buffer.from([tag, ...size]), content]);
}

const sequence = (...parts: Buffer[]) => der(0x30, ...parts);

const SERIAL = der(0x02, hex("01"));
const ECDSA_WITH_SHA256 = sequence(der(0x06, hex("2a8648ce3d040302")));
const COMMON_NAME = der(0x06, hex("550403"));
const LOCALHOST = sequence(der(0x31, sequence(COMMON_NAME, der(0x0c, "localhost"))));
const ALWAYS = sequence(der(0x17, "000101000000Z"), der(0x18, "99991231235959Z"));

/** A fresh key, and a certificate for "localhost" that is signed with it. */
export function selfSigned() {
  const { privateKey, publicKey } = generateKeyPairSync("ec", { namedCurve: "P-256" });
  const subjectKey = publicKey.export({ type: "spki", format: "der" });
  const claim = sequence(SERIAL, ECDSA_WITH_SHA256, LOCALHOST, ALWAYS, LOCALHOST, subjectKey);
  const signature = der(0x03, hex("00"), sign("sha256", claim, privateKey));
  return {
    key: privateKey.export({ type: "pkcs8", format: "pem" }),
    cert: new X509Certificate(sequence(claim, ECDSA_WITH_SHA256, signature)).toString(),
  };
}
