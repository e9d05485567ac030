// `npm start`: the sample business and the browser preview, at one address.
const { spawn } = require("node:child_process");
const { whenFree } = require("./free-port");

const port = Number(process.env.PORT ?? 8081);
const address = `http://localhost:${port}`;

whenFree(port, "npm start", start);

function start() {
  console.log("Zovri is getting ready…");
  // Without npx in between, which would go alone and leave the bundler behind.
  const bundler = spawn(process.execPath, [require.resolve("expo/bin/cli"), "start", "--web", "--port", String(port)], {
    env: { ...process.env, EXPO_NO_TELEMETRY: "1", EXPO_OFFLINE: "1", BROWSER: "none" },
    stdio: ["ignore", "pipe", "inherit"],
  });
  bundler.stdout.on("data", (chunk) => {
    // What a page says is in the browser, too. Here only its errors matter.
    const said = String(chunk)
      .split(/^(?=Web )/m)
      .filter((part) => !/^Web +(LOG|INFO|WARN)/.test(part))
      .join("");
    if (said.includes("Waiting on")) buildFirstPage().then(() => console.log(`\nZovri is at ${address}\n`));
    else if (/error|warn|unable/i.test(said)) process.stdout.write(said);
  });
  bundler.on("exit", (code) => process.exit(code ?? 0));
  for (const signal of ["SIGINT", "SIGTERM"]) process.on(signal, () => bundler.kill(signal));

  // npm doesn't pass on that it was ended, and the port would stay taken.
  const parent = process.ppid;
  if (process.env.npm_lifecycle_event) setInterval(() => process.ppid !== parent && bundler.kill(), 1000);
}

/** The bundler builds a page when it is first asked for, and a browser would stay white meanwhile. */
async function buildFirstPage() {
  const page = await fetch(address).then((reply) => reply.text());
  const scripts = [...page.matchAll(/<script src="([^"]+)"/g)].map(([, source]) => source.replaceAll("&amp;", "&"));
  for (const script of scripts) await fetch(new URL(script, address)).then((reply) => reply.arrayBuffer());
}
