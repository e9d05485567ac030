const { accessSync, constants } = require("node:fs");
const { delimiter, join } = require("node:path");

/** The first draws no windows around its pages, and leaves the processors half of the time. */
const NAMES = ["chromium-headless-shell", "chromium", "chromium-browser", "google-chrome", "google-chrome-stable"];

/** The browser of the journeys: the one named in CHROMIUM, else the first on PATH; never a download of our own. */
function findChromium() {
  const places = (process.env.PATH ?? "").split(delimiter).flatMap((folder) => NAMES.map((name) => join(folder, name)));
  return [process.env.CHROMIUM, ...places].find((place) => {
    try {
      accessSync(place, constants.X_OK);
      return true;
    } catch {
      return false;
    }
  });
}

const NO_CHROMIUM = "No Chromium found. Install it (apt-get install chromium-headless-shell), or name it in CHROMIUM.";

module.exports = { findChromium, NO_CHROMIUM };
