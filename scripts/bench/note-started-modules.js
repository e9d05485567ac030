// Runs in the page, before the bundle: wraps its way of defining a module, so that each notes its name when it runs.
window.started = [];
let define;
Object.defineProperty(window, "__d", {
  configurable: true,
  get: () => (factory, id, needs, name) => {
    const noting = (...args) => {
      window.started.push(name);
      return factory(...args);
    };
    return define(noting, id, needs, name);
  },
  set: (original) => {
    define = original;
  },
});
