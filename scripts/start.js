// `npm start`: the sample business and the browser preview, at one address.
const { spawn } = require("node:child_process");

const port = process.env.PORT ?? "8081";
const address = `http://localhost:${port}`;

const bundler = spawn("npx", ["expo", "start", "--web", "--port", port], {
  env: { ...process.env, EXPO_NO_TELEMETRY: "1", EXPO_OFFLINE: "1", BROWSER: "none" },
  stdio: ["ignore", "pipe", "inherit"],
});

bundler.stdout.on("data", (chunk) => {
  const said = String(chunk);
  if (said.includes("Waiting on")) console.log(`\nZovri is at ${address}\n`);
  else if (/error|warn|unable/i.test(said)) process.stdout.write(said);
});
bundler.on("exit", (code) => process.exit(code ?? 0));
for (const signal of ["SIGINT", "SIGTERM"]) process.on(signal, () => bundler.kill(signal));
