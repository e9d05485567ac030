const { readFileSync } = require("node:fs");
const { getDefaultConfig } = require("expo/metro-config");

const config = getDefaultConfig(__dirname);

// The bundler keeps the code it has transformed, with these settings in it; a build for another server needs it anew.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith("EXPO_PUBLIC_"));
config.cacheVersion = JSON.stringify([settings.sort(), readFileSync(`${__dirname}/app.config.ts`, "utf8")]);

// Taps and failures are reported under the names of components, which shortening would destroy.
config.transformer.minifierConfig = { ...config.transformer.minifierConfig, keep_fnames: /^[A-Z]/ };

/** While developing, the bundler's own server takes in the sample business, so the preview has one address. */
config.server.enhanceMiddleware = (bundler) => {
  require("tsx/cjs");
  process.env.TZ = "Australia/Sydney";
  const { createSampleServer } = require("./sample-server/server.ts");
  const { serveSample } = require("./sample-server/engine/http.ts");
  const serve = serveSample(createSampleServer({ size: process.env.SAMPLE_SIZE }));
  return (request, response, next) => {
    prepareAll(request, response);
    serve(request, response, (error) => (error ? next(error) : bundler(request, response, next)));
  };
};

const prepared = new WeakSet();

/** Prepares every request to the bundler's server, of which this is the first that is seen. */
function prepareAll(request, response) {
  const { server } = request.socket;
  if (prepared.has(server)) return;
  prepared.add(server);
  server.prependListener("request", prepare);
  prepare(request, response);
}

function prepare({ headers }, response) {
  // A page built in the app, like that of a guide's film, has the origin "null", over which the bundler's server falls.
  if (headers.origin === "null") delete headers.origin;
  // A browser sends a request again by itself when a connection breaks that served before: a change would be made twice.
  response.setHeader("connection", "close");
}

module.exports = config;
