/** What the film's page tells: where it is, in seconds, or that it can't be played. */
interface FilmNews {
  t?: number;
  failed?: boolean;
}

export function readNews(message: string): FilmNews {
  try {
    const news = JSON.parse(message);
    return typeof news === "object" && news !== null ? news : {};
  } catch {
    return {};
  }
}

export const seekMessage = (at: number, play: boolean): string =>
  JSON.stringify({ at: Number.isFinite(at) ? at : 0, play });

/** No value can end the script that it stands in. */
const inScript = (value: unknown) => JSON.stringify(value ?? "").replaceAll("<", "\\u003c");

interface Film {
  video: string;
  poster?: string;
}

/** The page around a guide's film, with the phone's own controls. It begins at a time, and jumps when it is told to. */
export const filmPage = ({ video, poster }: Film, start: number): string => `
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1">
<style>
  html, body { height: 100%; margin: 0; overflow: hidden; background: #000 }
  video { width: 100%; height: 100%; object-fit: contain; background: #000 }
</style>
<video controls playsinline preload="metadata"></video>
<script>
  const film = document.querySelector("video");
  const tell = (news) => window.ReactNativeWebView?.postMessage(JSON.stringify(news));
  const seekTo = (at, play) => {
    if (film.readyState < 1) return film.addEventListener("loadedmetadata", () => seekTo(at, play), { once: true });
    film.currentTime = at;
    tell({ t: at });
    if (play) film.play().catch(() => {});
  };
  let told = -1;
  film.addEventListener("timeupdate", () => {
    if (Math.abs(film.currentTime - told) < 0.25) return;
    told = film.currentTime;
    tell({ t: told });
  });
  film.addEventListener("seeked", () => tell({ t: film.currentTime }));
  film.addEventListener("error", () => tell({ failed: true }));
  document.addEventListener("message", ({ data }) => {
    const { at, play } = JSON.parse(data);
    seekTo(at, play);
  });
  film.poster = ${inScript(poster)};
  film.src = ${inScript(video)};
  if (${start} > 0) seekTo(${start}, false);
</script>`;
