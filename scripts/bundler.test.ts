import { execFileSync } from "node:child_process";

/** The name under which the bundler keeps transformed code from one build to the next. */
const cacheVersion = (server: string) =>
  execFileSync("node", ["-p", "require('./metro.config.js').cacheVersion"], {
    env: { ...process.env, EXPO_PUBLIC_ZOVRI_URL: server },
    encoding: "utf8",
  });

test("a build for another server doesn't take over the address of the last one", () => {
  const [one, again, other] = ["https://one.example", "https://one.example", "https://other.example"].map(cacheVersion);
  expect(again).toBe(one);
  expect(other).not.toBe(one);
});

/** The bundler's server with the sample business in it, asked for two pages and a change over one connection. */
const SCRIPT = `
  const http = require("node:http");
  const serve = require("./metro.config.js").server.enhanceMiddleware((_request, response) => response.end("page"));
  const server = http.createServer((request, response) => serve(request, response, () => response.end()));
  const agent = new http.Agent({ keepAlive: true, maxSockets: 1 });
  const ask = (path, method = "GET") => new Promise((answer) =>
    http.request({ agent, port: server.address().port, path, method }, (reply) => {
      reply.resume().on("end", () => answer(reply.headers.connection));
    }).end());
  server.listen(0, async () => {
    console.log([await ask("/"), await ask("/jobs"), await ask("/api/rpc", "POST")].join());
    process.exit();
  });
`;

test("no connection serves twice, or a browser would send a change again when it breaks", () => {
  expect(execFileSync("node", ["-e", SCRIPT], { encoding: "utf8" }).trim()).toBe("close,close,close");
});
