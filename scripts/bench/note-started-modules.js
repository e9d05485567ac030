// Runs in the page, before the bundle: wraps its way of defining a module, so that each notes its name when it runs.
const started = [];
let define;

/** The modules that had run when `sign` was drawn. Those of other screens follow at once, while nothing else is to do. */
window.startedBefore = async (sign) => {
  await window.drawnAfterStart(sign);
  return [...started];
};

Object.defineProperty(window, "__d", {
  configurable: true,
  get: () => (factory, id, needs, name) => {
    const noting = (...args) => {
      started.push(name);
      return factory(...args);
    };
    return define(noting, id, needs, name);
  },
  set: (original) => {
    define = original;
  },
});
