export type Try = "move" | "target" | "attack";

interface Lesson {
  title: string;
  text: string;
  /** What there is to try. */
  asks?: Try;
}

export const LESSONS: readonly Lesson[] = [
  {
    title: "Your sheet and portrait",
    text: "This is Lyra, a ranger who is yours for a while. At a real table your character’s portrait shows on the token, in the turn order and on your rolls.",
  },
  {
    title: "Move your token",
    text: "Drag Lyra toward the goblins. The ruler counts the feet as you go. Let go where she should stand.",
    asks: "move",
  },
  {
    title: "Target a goblin",
    text: "Double-click a goblin, or select it and press T. Your attacks go at your target.",
    asks: "target",
  },
  {
    title: "Attack and roll damage",
    text: "Press Attack. If the roll reaches the goblin’s armor class (AC), it hits, and the table rolls the damage. At a real table, your game master approves the hit.",
    asks: "attack",
  },
  {
    title: "The turn order",
    text: "When a fight begins, the table asks you to roll initiative: it decides who goes first. The bar over the map says when it’s your turn. Press “End my turn” when you’re done.",
  },
  {
    title: "Dice and secret rolls",
    text: "Roll from the dice tray, or type something like /roll 1d20+5 in the call’s chat. “Only the game master”, below the dice, keeps a roll secret.",
  },
  {
    title: "Handouts and music",
    text: "Letters, maps and pictures from your game master show up in Handouts, and music plays for everyone. That’s all: you’re ready to play!",
  },
];
