// Runs in the measured page, which keeps the time by itself: the way to the browser and back doesn't count.

const afterFrame = (work) => {
  const { port1, port2 } = new MessageChannel();
  port1.onmessage = work;
  port2.postMessage("");
};

/** When the page draws `sign`, a CSS selector, once `isOn` says that it counts. */
const whenDrawn = (sign, isOn = () => true) =>
  new Promise((resolve) => {
    const look = () => {
      const isShown = isOn() && document.querySelector(sign)?.checkVisibility({ opacityProperty: true });
      if (isShown) afterFrame(() => resolve(performance.now()));
      else requestAnimationFrame(look);
    };
    look();
  });

/** The milliseconds from the start of the page until `sign` is drawn. */
window.drawnAfterStart = (sign) => whenDrawn(sign);

/** The milliseconds from the next touch or key until `sign` is drawn. */
window.untilDrawn = (sign) => {
  let start = 0;
  const begin = ({ timeStamp }) => {
    start ||= timeStamp;
  };
  window.addEventListener("pointerdown", begin, { capture: true, once: true });
  window.addEventListener("keydown", begin, { capture: true, once: true });
  return whenDrawn(sign, () => start > 0).then((end) => end - start);
};

/** Scrolls the longest list on screen to its end, as fast as a thumb flicks it, and answers how long each frame took. */
window.scrollThrough = () =>
  new Promise((resolve) => {
    const below = (element) => (element.clientHeight ? element.scrollHeight - element.clientHeight : 0);
    const list = [...document.querySelectorAll("div")].reduce((a, b) => (below(b) > below(a) ? b : a));
    const frames = [];
    let last;
    const step = (now) => {
      if (last !== undefined) frames.push(now - last);
      last = now;
      const before = list.scrollTop;
      list.scrollTop += 60;
      if (list.scrollTop === before) resolve(frames);
      else requestAnimationFrame(step);
    };
    requestAnimationFrame(step);
  });

/** Notes how long each frame takes, and how many elements `sign` names at most in one, until `stop` gives it all. */
window.watchFrames = (sign) => {
  const noted = { frames: [], most: 0 };
  let last = performance.now();
  let runs = true;
  const note = (now) => {
    if (!runs) return;
    noted.frames.push(now - last);
    noted.most = Math.max(noted.most, document.querySelectorAll(sign).length);
    last = now;
    requestAnimationFrame(note);
  };
  requestAnimationFrame(note);
  return {
    stop: () => {
      runs = false;
      return noted;
    },
  };
};
