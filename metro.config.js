const { readFileSync } = require("node:fs");
const { getDefaultConfig } = require("expo/metro-config");

const config = getDefaultConfig(__dirname);

// The bundler keeps the code it has transformed, with these settings in it; a build for another server needs it anew.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith("EXPO_PUBLIC_"));
config.cacheVersion = JSON.stringify([settings.sort(), readFileSync(`${__dirname}/app.config.ts`, "utf8")]);

// Taps and failures are reported under the names of the app's own components, which shortening would destroy.
config.transformer.minifierConfig = { ...config.transformer.minifierConfig, keep_fnames: true };

/** While developing, the bundler's own server takes in the sample business, so the preview has one address. */
config.server.enhanceMiddleware = (bundler) => {
  require("tsx/cjs");
  process.env.TZ = "Australia/Sydney";
  const { createSampleServer } = require("./sample-server/server.ts");
  const { serveSample } = require("./sample-server/engine/http.ts");
  const { SAMPLE_SIZE: size, SAMPLE_TOKEN_SECONDS: seconds } = process.env;
  const serve = serveSample(createSampleServer({ size, tokenSeconds: seconds ? Number(seconds) : undefined }));
  return (request, response, next) => {
    takeFromFrames(request.socket.server);
    serve(request, response, (error) => (error ? next(error) : bundler(request, response, next)));
  };
};

const taking = new WeakSet();

/** A page built in the app, like that of a guide's film, has the origin "null", over which the bundler's server falls. */
function takeFromFrames(server) {
  if (taking.has(server)) return;
  taking.add(server);
  server.prependListener("request", ({ headers }) => {
    if (headers.origin === "null") delete headers.origin;
  });
}

module.exports = config;
