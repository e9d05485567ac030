/** On the phone a time limit is an ordinary timer. Node.js has one of its own, which goes on while tests stop the clock. */
AbortSignal.timeout = (ms) => {
  const controller = new AbortController();
  setTimeout(() => controller.abort(new Error("The time ran out.")), ms);
  return controller.signal;
};
