import type { PdfFields } from "../../rules/pdfFields";

/** Fails when it is no PDF, or one that opens only with a password. It never leaves this computer. */
export async function readPdfFields(file: Blob): Promise<PdfFields> {
  const [bytes, { fieldsIn }] = await Promise.all([file.arrayBuffer(), import("./pdfReader")]);
  return fieldsIn(new Uint8Array(bytes));
}
