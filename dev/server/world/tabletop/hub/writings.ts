// What game masters write down: quests, and a journal of people, places and things.
import { randomUUID } from "node:crypto";
import type { JournalEntry, JournalWords, Quest } from "../../../../../bridge/records/tabletop/Hub";
import type { Person } from "../../people";
import { invalid } from "../../refusal";
import type { World } from "../../world";
import { type Campaign, checkRuns } from "../campaign";
import { checkFile } from "../files";
import { changeKept, findKept, keptOf, tellOfHub } from "./kept";

/**
 * Builds quests and journal entries from partial input, puts them in the lists that keptOf holds
 * for a campaign, and lets tellOfHub pass on the news. makeQuest and writeJournal run their checks
 * before they touch a list, so a refused call changes nothing. rewriteJournal goes by the id of an
 * entry instead, and leaves the change to changeKept.
 */
export type NewQuest = Partial<Omit<Quest, "id">> & Pick<Quest, "title">;

/**
 * Checks nothing and tells nobody: makeQuest does both around it.
 */
export function addQuest(campaign: Campaign, given: NewQuest): Quest {
  const { quests } = keptOf(campaign);
  // What is given comes last and wins over the defaults. Without a sort of its own, a quest gets 3
  // when three are kept already.
  const quest: Quest = {
    id: randomUUID(),
    giver: "",
    detail: "",
    hidden: false,
    status: "open",
    sort: quests.length,
    ...given,
  };
  quests.push(quest);
  // The sort is stable, so a quest with the same number as an older one lands behind it.
  quests.sort((one, other) => one.sort - other.sort);
  return quest;
}

export function makeQuest(world: World, me: Person, campaign: Campaign, given: NewQuest): void {
  checkRuns(campaign, me);
  if (!given.title.trim()) throw invalid("Give the quest a title.");
  addQuest(campaign, given);
  tellOfHub(world, campaign);
}

function checkWords(world: World, me: Person, { name, pictureFileId }: Partial<JournalWords>) {
  // A missing name passes, since changes may leave it out; one of spaces alone does not.
  if (name?.trim() === "") throw invalid("Give it a name.");
  checkFile(world, me, pictureFileId);
}

export function writeJournal(
  world: World,
  me: Person,
  campaign: Campaign,
  words: Partial<JournalWords> & Pick<JournalWords, "name">,
): JournalEntry {
  checkRuns(campaign, me);
  checkWords(world, me, words);
  const entry: JournalEntry = {
    id: randomUUID(),
    kind: "npc",
    text: "",
    hidden: false,
    gmNotes: "",
    pictureFileId: null,
    ...words,
  };
  keptOf(campaign).journal.push(entry);
  tellOfHub(world, campaign);
  return entry;
}

export function rewriteJournal(
  world: World,
  me: Person,
  id: string,
  changes: Partial<JournalWords>,
): JournalEntry {
  checkWords(world, me, changes);
  changeKept(world, me, "journal", id, changes);
  return findKept(world, me, "journal", id)[1];
}
