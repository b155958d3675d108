import { readFileSync, renameSync, writeFileSync } from "node:fs";
import type { Server } from "./server";
import type { NewPerson } from "./world/people";
import type { KeptSessions } from "./world/sessions";

const DEFAULT_PASSWORD = "fireflies1";
const BACKUP_CODE = "moth-2345";
const DAYS_UNTIL_DELETION = 21;
const DAY_MS = 24 * 60 * 60_000;

/** The same at every start, so that somebody who stays signed in stays the same person. */
const idOf = (count: number) => `00000000-0000-4000-8000-${String(count).padStart(12, "0")}`;

/**
 * Moves a few friends and their chats into the server, and gives the lines that say how to sign in
 * as them. From then on it prints each two-step code as it is sent.
 */
export function fillDemo(server: Server, env = process.env, print = console.log): string[] {
  const password = env.NIMBRO_DEMO_PASSWORD || DEFAULT_PASSWORD;
  let count = 0;
  const add = (person: NewPerson) => server.addPerson({ id: idOf(++count), password, ...person });

  const wren = add({ username: "wren", displayName: "Wren Alder" });
  const milo = add({ username: "milo", displayName: "Milo Okafor" });
  const suki = add({ username: "suki", displayName: "Suki Marsh" });
  const juniper = add({
    username: "juniper",
    displayName: "Juniper Vale",
    twoStep: { methods: ["email", "sms"], backupCodes: [BACKUP_CODE] },
  });
  const otto = add({
    username: "otto",
    displayName: "Otto Lindqvist",
    deleteAfter: new Date(Date.now() + DAYS_UNTIL_DELETION * DAY_MS).toISOString(),
  });

  server.addChat({
    members: [wren, milo],
    messages: [
      [milo, "The sourdough starter has a name now."],
      [wren, "Please tell me it isn't Doughlores"],
      [milo, "…it *was* going to be a surprise"],
    ],
  });
  server.addChat({
    members: [wren, suki],
    messages: [
      [suki, "Fireflies are out by the pond. Hundreds of them ✨"],
      [wren, "Don't move. Bringing tea and the good blanket"],
    ],
  });
  server.addChat({
    name: "Thursday Lanterns",
    members: [wren, milo, suki, juniper],
    messages: [
      [juniper, "Game night at eight. The dragon has had a week to think about what you said."],
      [milo, "I stand by it. It *was* a small hoard"],
      [suki, "I'll bring snacks and a spare character sheet for Milo"],
      [wren, "Count me in 🎲"],
    ],
  });

  server.onMail((mail) => {
    if (mail.kind === "code") print(`Code for ${mail.to.username}, by ${mail.by}: ${mail.code}`);
  });

  return [
    `Sign in as "${wren.username}" with the password "${password}". It also works for:`,
    `  "${milo.username}" and "${suki.username}", who are in the same chats`,
    `  "${juniper.username}", who is asked for a code: it is printed here (backup code ${BACKUP_CODE})`,
    `  "${otto.username}", whose account is set to be deleted`,
  ];
}

function readSessions(file: string): KeptSessions {
  try {
    return { ...JSON.parse(readFileSync(file, "utf8")) };
  } catch {
    return {};
  }
}

/** Lets sign-ins outlive the server, whose people have to be there already. No token is written. */
export function keepSignIns(server: Server, file: string): void {
  server.carryOnSessions(readSessions(file), (sessions) => {
    writeFileSync(`${file}.new`, JSON.stringify(sessions), { mode: 0o600 });
    renameSync(`${file}.new`, file);
  });
}
