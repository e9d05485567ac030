import { useImperativeHandle, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import type { WebView as PlatformView } from "react-native-webview";
import { useKeptPlace } from "./use-kept-place";
import { belongsTo, originOf, pageOrigin, type WebPageProps } from "./web-page-rules";

/** Loaded with the first page that is opened. */
const webView = () => require("react-native-webview") as typeof import("react-native-webview");

/** A web page as a part of a screen. What it and the app tell each other stays between the two. */
export function WebPage({ page, onMessage, onLink, onLoad, onFail, style, ref }: WebPageProps) {
  const { WebView } = webView();
  const view = useRef<PlatformView>(null);
  const [openings, setOpenings] = useState(1);
  const { shown, scrolledTo } = useKeptPlace(page);
  const origin = pageOrigin(page);
  useImperativeHandle(ref, () => ({ post: (message) => view.current?.injectJavaScript(delivery(message, origin)) }));

  const hasArrived = useRef(false);
  const mayGoTo = (address: string) => {
    if (belongsTo(page, address)) return true;
    // Before anything has arrived there is no link to tap: the server itself sends the view elsewhere.
    if (hasArrived.current) onLink?.(address);
    else onFail?.();
    return false;
  };
  const openAnew = () => {
    hasArrived.current = false;
    setOpenings(openings + 1);
  };
  const arriveAt = (address: string) => {
    // The phone follows a link by itself when the app is too busy to answer in time.
    if (hasArrived.current && /^https?:/i.test(address) && !belongsTo(page, address)) openAnew();
    else hasArrived.current = true;
  };

  return (
    <View style={[styles.page, style]}>
      <WebView
        key={openings}
        ref={view}
        source={"html" in shown ? { html: shown.html, baseUrl: shown.base } : { uri: shown.address }}
        javaScriptEnabled={"address" in page || page.scripts === true}
        // What isn't on this list goes to the phone's other apps unasked.
        originWhitelist={["*"]}
        onShouldStartLoadWithRequest={({ url }) => mayGoTo(url)}
        onLoadStart={({ nativeEvent }) => arriveAt(nativeEvent.url)}
        onLoad={onLoad}
        onMessage={
          onMessage && (({ nativeEvent }) => originOf(nativeEvent.url) === origin && onMessage(nativeEvent.data))
        }
        onError={(event) => {
          event.preventDefault();
          onFail?.();
        }}
        onHttpError={onFail}
        onRenderProcessGone={onFail ?? openAnew}
        onScroll={"html" in page ? ({ nativeEvent }) => scrolledTo(nativeEvent.contentOffset.y) : undefined}
        setSupportMultipleWindows={false}
        mediaPlaybackRequiresUserAction={false}
        allowsFullscreenVideo
        nestedScrollEnabled
        overScrollMode="never"
        style={styles.view}
      />
    </View>
  );
}

/** Looked at in the page itself, since only there it is certain which one it is by now. */
const delivery = (message: string, origin: string) =>
  `if (location.origin === ${JSON.stringify(origin)})
    document.dispatchEvent(new MessageEvent("message", { data: ${JSON.stringify(message)} }));`;

const styles = StyleSheet.create({
  page: { overflow: "hidden" },
  view: { backgroundColor: "transparent" },
});
