/**
 * On the phone a time limit is an ordinary timer. Node.js has one of its own, which goes on while tests stop the
 * clock. A finished test run doesn't wait for it.
 */
AbortSignal.timeout = (ms) => {
  const controller = new AbortController();
  const timer: unknown = setTimeout(() => controller.abort(new Error("The time ran out.")), ms);
  (timer as NodeJS.Timeout).unref();
  return controller.signal;
};
