/**
 * A package throws an error as it's loaded, and catches it. To tell the place, the browser reads every file again that is
 * still being run, which would be the whole app.
 */
queueMicrotask(() => require("./browser-start"));
