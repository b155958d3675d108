// The many whom nobody in the demo knows by name.
import type { Server } from "../../server";
import { DAY_MS, iso } from "../../world/clock";
import type { NewPerson, Person } from "../../world/people";

/**
 * There are 48 given names and 47 family names, so a pair first comes again after 48 × 47 = 2256
 * people. Adding or removing a name changes that, and can give both lists a common factor.
 */
const GIVEN =
  "Odette Casimir Ngozi Pelle Farah Tomas Wilma Idris Saoirse Renzo Leocadia Anouk Baptiste Meera Ulla Joaquin Thandi Oskar Pilar Emrys Sunniva Kaito Dorothea Malik Birdie Lazlo Amara Quentin Signe Fergus Nadia Rufus Ilse Tobias Zofia Hector Maud Elio Parveen Linus Greta Andile Cosima Jory Hyacinth Stellan Winifred Omar".split(
    " ",
  );
const FAMILY =
  "Thimble Okonkwo Larkspur Vance Halloran Mistry Fjord Pemberton Achebe Nettle Salgado Winterborn Osei Quill Bergström Tamura Rowntree Delacroix Moss Igwe Hartigan Pepper Sørensen Abara Lockhart Whistler Ferreira Duckworth Anand Kettering Novák Plume Castellan Obuya Greenaway Tansy Marchetti Underhill Sato Bramble Ostrowski Gable Lindgren Mbeki Puddifoot Cardoso Thackeray".split(
    " ",
  );

/**
 * NFD splits "ö" into a letter and a mark, and the mark then goes with the other non-word
 * characters. "ø" does not split, so it is replaced by hand before it would be dropped: "Sørensen"
 * becomes "sorensen".
 */
const plain = (name: string) =>
  name.normalize("NFD").replace("ø", "o").replace(/\W/g, "").toLowerCase();

/** So many people, of whom the first fifth is online. The two lists share no factor, so no name comes twice. */
export const crowd = (
  server: Server,
  size: number,
  addPerson: (person: NewPerson) => Person,
): Person[] =>
  Array.from({ length: size }, (_, index) => {
    const given = GIVEN[index % GIVEN.length] ?? "";
    const family = FAMILY[index % FAMILY.length] ?? "";
    // Last seen between 0.3 and 39.3 days ago, starting over after 40 people.
    const person = addPerson({
      username: `${plain(given)}.${plain(family)}`,
      displayName: `${given} ${family}`,
      lastSeenAt: iso(Date.now() - ((index % 40) + 0.3) * DAY_MS),
    });
    // With a size of 12 the limit is 2.4, so indexes 0, 1 and 2 are online.
    if (index < size / 5) server.goOnline(person);
    return person;
  });
