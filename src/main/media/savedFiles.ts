import { join } from "node:path";
import { app, type BrowserWindow, dialog, shell } from "electron";
import type { FileToSave, SavedFile } from "../../../bridge/groups/files";
import type { ApiFailure, ApiResult } from "../../../bridge/records/ApiResult";
import { MIB } from "../../../bridge/uploads";
import { download } from "../server/download";
import { NO_REPLY } from "../server/failures";
import { discard, readBody } from "../server/replyBody";
import { endRefusedSession, UNAUTHORIZED } from "../server/request";
import { getSessionToken } from "../session/token";
import { asWebp, safeFileName } from "./fileNames";
import { writeDownload } from "./writeDownload";

const BYTES_MAX = 30 * MIB;
const TIMEOUT_MS = 120_000;

const failed = (error: ApiFailure["error"], message: string): ApiFailure => ({
  ok: false,
  error,
  message,
});

const GONE = failed("not_found", "That file is no longer available.");
const TOO_LARGE = failed("server_error", "That file couldn't be saved.");
const UNWRITABLE = failed("server_error", "Couldn't save there. Try another folder.");

/** What this run has saved. A page gets to point the file manager at nothing else. */
const savedPaths = new Set<string>();

async function askWhere(window: BrowserWindow | null, { kind, name }: FileToSave) {
  const suggested = safeFileName(kind === "image" ? asWebp(name) : name);
  const options = { defaultPath: join(app.getPath("downloads"), suggested) };
  const { canceled, filePath } = await (window
    ? dialog.showSaveDialog(window, options)
    : dialog.showSaveDialog(options));
  return canceled ? null : filePath;
}

async function fetchFile(path: string, token: string): Promise<Uint8Array | ApiFailure> {
  const reply = await download(path, token, { timeoutMs: TIMEOUT_MS });
  if (!reply) return NO_REPLY;
  if (reply.ok) {
    const bytes = await readBody(reply, BYTES_MAX);
    if (bytes === "broken") return NO_REPLY;
    return bytes === "too large" ? TOO_LARGE : bytes;
  }
  discard(reply);
  if (reply.status !== 401) return GONE;
  endRefusedSession(token);
  return UNAUTHORIZED;
}

export async function saveAttachment(
  window: BrowserWindow | null,
  conversationId: string,
  file: FileToSave,
): Promise<ApiResult<SavedFile | null>> {
  const token = getSessionToken();
  if (!token) return UNAUTHORIZED;
  const path = await askWhere(window, file);
  if (!path) return { ok: true, data: null };

  const variant = file.kind === "image" ? "full" : "file";
  const source = `/conversations/${conversationId}/attachments/${file.id}/${variant}`;
  const bytes = await fetchFile(source, token);
  if ("error" in bytes) return bytes;
  if (!(await writeDownload(path, bytes))) return UNWRITABLE;
  savedPaths.add(path);
  return { ok: true, data: { path } };
}

export function showSavedFile(path: string): void {
  if (savedPaths.has(path)) shell.showItemInFolder(path);
}
