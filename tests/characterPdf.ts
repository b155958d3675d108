// PDFs with form fields, as people export the sheets of their characters.
import { PDFDocument, PDFHexString } from "@cantoo/pdf-lib";

interface Options {
  /** It opens for everybody, but forbids changes. */
  locked?: boolean;
  /** Nobody opens it without. */
  password?: string;
}

/** A text field for each text, a check box for a truth and a dropdown for a list, whose last one is chosen. */
export async function characterPdf(
  fields: Record<string, string | boolean | string[]>,
  { locked, password }: Options = {},
): Promise<Uint8Array<ArrayBuffer>> {
  const pdf = await PDFDocument.create();
  const form = pdf.getForm();
  const page = pdf.addPage();

  /** The library's own way compares each new field with all before it, and there may be thousands. */
  function addText(name: string, text: string): void {
    const { context } = pdf;
    const rect = [20, 20, 220, 40];
    const look = context.stream("/Tx BMC EMC", { Type: "XObject", Subtype: "Form", BBox: rect });
    const field = context.obj({
      Type: "Annot",
      Subtype: "Widget",
      FT: "Tx",
      T: PDFHexString.fromText(name),
      // As forms break their lines.
      V: PDFHexString.fromText(text.replaceAll("\n", "\r")),
      Rect: rect,
      P: page.ref,
      AP: { N: context.register(look) },
    });
    const ref = context.register(field);
    form.acroForm.addField(ref);
    page.node.addAnnot(ref);
  }

  for (const [name, value] of Object.entries(fields)) {
    if (typeof value === "string") {
      addText(name, value);
    } else if (typeof value === "boolean") {
      const box = form.createCheckBox(name);
      box.addToPage(page);
      if (value) box.check();
    } else {
      const choice = form.createDropdown(name);
      choice.setOptions(value);
      choice.select(value.at(-1) ?? "");
      choice.addToPage(page);
    }
  }
  if (locked || password) pdf.encrypt({ ownerPassword: "owner", userPassword: password });
  return new Uint8Array(await pdf.save());
}

/** Of a sheet as it looks after some evenings. */
export const BRAMBLE = {
  CharacterName: "Bramble",
  ClassLevel: "Wizard 5",
  Race: "Elf",
  STR: "8",
  DEX: "14",
  CON: "12",
  INT: "18",
  WIS: "10",
  CHA: "11",
  AC: "12",
  HPMax: "32",
  Speed: "30",
  "ST Intelligence": "+7",
  "ST Wisdom": "+3",
  Arcana: "+7",
  "Wpn Name": "Quarterstaff",
  "Wpn1 AtkBonus": "+2",
  "Wpn1 Damage": "1d6-1 bludgeoning",
  "Spells 1": "fire bolt",
  "Spells 2": "Moonlit Supper",
  Equipment: "Quarterstaff\n2 Candle\nA letter from home",
};
