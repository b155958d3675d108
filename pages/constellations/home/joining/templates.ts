// What a new constellation may start with. The server makes it from the same table.

interface TemplateNebula {
  name: string;
  kind: "text" | "voice";
  topic?: string;
  /** The roles that alone may see it. */
  only?: readonly string[];
}

export interface ConstellationTemplate {
  id: string;
  name: string;
  what: string;
  categories: readonly { name: string; nebulas: readonly TemplateNebula[] }[];
  accent: "gold" | "violet" | "lagoon";
  roles: readonly { name: string; color: string; selfAssign: boolean }[];
  rules: readonly string[];
  /** What new members are greeted with. */
  welcome: string | null;
}

const texts = (...names: string[]) => names.map((name) => ({ name, kind: "text" }) as const);
const voices = (...names: string[]) => names.map((name) => ({ name, kind: "voice" }) as const);
/** Members pick them by themselves. */
const picks = (roles: Record<string, string>) =>
  Object.entries(roles).map(([name, color]) => ({ name, color, selfAssign: true }));

export const BLANK_TEMPLATE: ConstellationTemplate = {
  id: "blank",
  name: "Start empty",
  what: "Just a general nebula",
  categories: [{ name: "General", nebulas: texts("general") }],
  accent: "gold",
  roles: [],
  rules: [],
  welcome: null,
};

export const PREMADE_TEMPLATES: readonly ConstellationTemplate[] = [
  {
    id: "friends",
    name: "Friends hangout",
    what: "Chill spot for your crew",
    categories: [
      {
        name: "Hangout",
        nebulas: [{ name: "general", kind: "text", topic: "Say hi!" }, ...texts("clips", "memes")],
      },
      { name: "Voice nebulas", nebulas: voices("Campfire") },
    ],
    accent: "gold",
    roles: picks({ "Night owl": "violet", "Early bird": "red" }),
    rules: [
      "Be kind. This is a hangout, not a debate club.",
      "Keep it fun for everyone in the room.",
      "Ask before sharing someone's photo.",
    ],
    welcome: "Welcome to the hangout! Say hi in #general and tell us what you’re up to.",
  },
  {
    id: "gaming",
    name: "Gaming squad",
    what: "Find teammates, hop in voice",
    categories: [
      {
        name: "Hangout",
        nebulas: [
          { name: "general", kind: "text", topic: "Say hi, share what you're playing" },
          ...texts("looking-for-group", "clips"),
        ],
      },
      {
        name: "Games",
        nebulas: [
          { name: "rocket-league", kind: "text", only: ["Rocket League"] },
          { name: "valorant", kind: "text", only: ["Valorant"] },
          { name: "minecraft", kind: "text", only: ["Minecraft"] },
        ],
      },
      { name: "Voice nebulas", nebulas: voices("Campfire", "Squad Up") },
    ],
    accent: "violet",
    roles: picks({ "Rocket League": "lagoon", Valorant: "red", Minecraft: "green" }),
    rules: [
      "Be a good teammate. No flaming.",
      "No cheats, hacks or selling accounts.",
      "Put spoilers and clips in the right nebula.",
    ],
    welcome: "Welcome to the squad! Pick the games you play and their nebulas show up for you.",
  },
  {
    id: "study",
    name: "Study group",
    what: "Share notes, study together",
    categories: [
      { name: "Study", nebulas: texts("resources", "homework-help", "off-topic") },
      { name: "Voice nebulas", nebulas: voices("Study room") },
    ],
    accent: "lagoon",
    roles: picks({ Math: "red", Science: "green", Writing: "violet" }),
    rules: [
      "Help each other understand. Don't just post answers.",
      "Keep #homework-help for questions.",
      "Quiet in the Study room unless everyone agrees.",
    ],
    welcome:
      "Welcome to the study group! Drop useful links in #resources and ask anything in #homework-help.",
  },
];

export const CONSTELLATION_TEMPLATES = [BLANK_TEMPLATE, ...PREMADE_TEMPLATES];
