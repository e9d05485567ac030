import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from "react";
import { View } from "react-native";
import { framedHtml } from "./framed-html.web";
import { useKeptPlace } from "./use-kept-place";
import { belongsTo, pageOrigin, type WebPageProps } from "./web-page-rules";

/**
 * A web page in a frame, where only our server's own pages keep their origin; the rest can't reach the app or its
 * sign-in. Our server's pages write to `parent` here, since nothing can hand them the phone's `ReactNativeWebView`.
 */
export function WebPage({ page, onMessage, onLink, onLoad, onFail, style, ref }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [ours, setOurs] = useState<Window>();
  const { shown, scrolledTo } = useKeptPlace(page);
  const isOurs = "address" in page && pageOrigin(page) === window.location.origin;

  useImperativeHandle(ref, () => ({
    post(message) {
      if (!isOurs) frame.current?.contentWindow?.postMessage(message, "*");
      // Nothing is to be had of a page that isn't ours and came up in its place.
      else frame.current?.contentDocument?.dispatchEvent(new MessageEvent("message", { data: message }));
    },
  }));

  const mayGoTo = useEffectEvent((address: string) => {
    const isAllowed = belongsTo(page, address);
    if (!isAllowed) onLink?.(address);
    return isAllowed;
  });
  const hear = useEffectEvent(({ source, origin, data }: MessageEvent) => {
    if (source !== frame.current?.contentWindow || origin !== (isOurs ? window.location.origin : "null")) return;
    if (typeof data === "string") onMessage?.(data);
    else if (typeof data?.link === "string") mayGoTo(data.link);
    else if (typeof data?.top === "number") scrolledTo(data.top);
  });
  useEffect(() => {
    const gone = new AbortController();
    const { signal } = gone;
    window.addEventListener("message", (event) => hear(event), { signal });
    ours?.navigation?.addEventListener(
      "navigate",
      (event) => event.cancelable && !mayGoTo(event.destination.url) && event.preventDefault(),
      { signal },
    );
    return () => gone.abort();
  }, [ours]);

  const seeWhatCame = () => {
    const inside = frame.current?.contentDocument?.defaultView ?? undefined;
    const hasFailed = isOurs && !(inside && belongsTo(page, inside.location.href) && statusOf(inside) < 400);
    setOurs(inside);
    (hasFailed ? onFail : onLoad)?.();
  };

  return (
    <View style={style}>
      <iframe
        ref={frame}
        title="Web page"
        {...("html" in shown ? { srcDoc: framedHtml(shown) } : { src: shown.address })}
        sandbox={isOurs ? "allow-scripts allow-same-origin" : "allow-scripts"}
        allow={`${isOurs ? "microphone; " : ""}autoplay; fullscreen`}
        onLoad={seeWhatCame}
        style={{ width: "100%", height: "100%", border: 0 }}
      />
    </View>
  );
}

const statusOf = ({ performance }: Window): number => {
  const [arrival] = performance.getEntriesByType("navigation") as PerformanceNavigationTiming[];
  return arrival?.responseStatus ?? 0;
};
