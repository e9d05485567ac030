import { createReadStream, existsSync, statSync } from "node:fs";
import { createServer, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { extname, join, normalize } from "node:path";
import { serveSample } from "./http";
import type { SampleServer } from "./sample-server";

const TYPES: Record<string, string> = {
  ".css": "text/css",
  ".html": "text/html; charset=utf-8",
  ".ico": "image/x-icon",
  ".js": "text/javascript",
  ".json": "application/json",
  ".png": "image/png",
  ".ttf": "font/ttf",
};

/** Hands out the built preview and the sample business at one address, as a business's own server does. */
export async function startPreview(server: SampleServer, { folder = "dist/web", port = 0 } = {}) {
  const serve = serveSample(server);
  const http = createServer((request, response) => {
    serve(request, response, () => sendFile(folder, request.url ?? "/", response));
  });
  // A browser sends a request again by itself when a connection breaks that served before, and hides the loss.
  http.maxRequestsPerSocket = 1;
  await new Promise<void>((resolve) => http.listen(port, "127.0.0.1", resolve));
  return {
    address: `http://localhost:${(http.address() as AddressInfo).port}`,
    stop: () => {
      http.closeAllConnections();
      http.close();
    },
  };
}

function sendFile(folder: string, url: string, response: ServerResponse): void {
  const path = normalize(new URL(url, "http://localhost").pathname);
  const file = join(folder, path);
  // Every other address is a screen, and the app finds it by itself.
  const found = existsSync(file) && statSync(file).isFile() ? file : join(folder, "index.html");
  // The bundler puts a file's content into its name, so under one name nothing ever changes.
  const time = path.startsWith("/_expo/static/") ? "max-age=31536000, immutable" : "no-cache";
  response.writeHead(200, {
    "content-type": TYPES[extname(found)] ?? "application/octet-stream",
    "cache-control": time,
  });
  createReadStream(found).pipe(response);
}
