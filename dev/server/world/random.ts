/*
 * Random strings from Node's crypto module, cut or padded to exactly the length asked for.
 */
import { randomBytes, randomInt } from "node:crypto";

/** Letters, digits, "_" and "-". */
export const randomWord = (length: number) =>
  randomBytes(length).toString("base64url").slice(0, length);

export const randomDigits = (length: number) =>
  String(randomInt(10 ** length)).padStart(length, "0");
