// What a PDF says in its form fields. This brings a reader of PDFs along, which is large: `readPdfFields`
// loads it with the first one.
import {
  PDFCheckBox,
  PDFDocument,
  PDFDropdown,
  type PDFField,
  PDFTextField,
} from "@cantoo/pdf-lib";
import { cut } from "../../../foundation/text/cut";
import type { PdfFields } from "../../rules/pdfFields";
import { checkPackedObjects } from "./packedObjects";

const FIELDS_MAX = 2000;
const NAME_MAX = 120;
const TEXT_MAX = 8000;
const CHOICE_MAX = 200;

/** Sheets that forbid changes open with an empty password. */
const OPTIONS = { password: "", updateMetadata: false, preserveXFA: true };

const END = "%%EOF";
/** Others may have written something behind the end. */
const END_WITHIN = 1024;

/** In one of which a download has broken off, the reader would search for seconds without a pause. */
const isWhole = (bytes: Uint8Array) =>
  new TextDecoder("latin1").decode(bytes.subarray(-END_WITHIN)).includes(END);

const WORK_MS = 40;

/** Lets the page draw in between, whenever that much work is done. */
function createPauses() {
  let from = performance.now();
  return async () => {
    if (performance.now() - from < WORK_MS) return;
    await new Promise((resolve) => setTimeout(resolve));
    from = performance.now();
  };
}

/** Forms break their lines with a carriage return alone, which counts for nothing elsewhere. */
const textOf = (text: string, max: number): string => cut(text.replace(/\r\n?/g, "\n"), max);

function readValue(field: PDFField): string | boolean | null {
  if (field instanceof PDFTextField) return textOf(field.getText() ?? "", TEXT_MAX);
  if (field instanceof PDFCheckBox) return field.isChecked();
  if (field instanceof PDFDropdown) return textOf(field.getSelected().join(", "), CHOICE_MAX);
  return null;
}

/** Without those that can't be read. Fails when the whole document can't. */
export async function fieldsIn(bytes: Uint8Array<ArrayBuffer>): Promise<PdfFields> {
  if (!isWhole(bytes)) throw new Error("The PDF has no end");
  await checkPackedObjects(bytes);
  const pdf = await PDFDocument.load(bytes, OPTIONS);
  const pause = createPauses();
  const fields = new Map<string, string | boolean>();
  for (const field of pdf.getForm().getFields().slice(0, FIELDS_MAX)) {
    await pause();
    try {
      const value = readValue(field);
      if (value !== null) fields.set(cut(field.getName(), NAME_MAX), value);
    } catch {}
  }
  return fields;
}
