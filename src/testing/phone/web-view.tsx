import { act, type Ref, useEffect, useImperativeHandle, useState } from "react";
import { View } from "react-native";
import type { WebViewProps } from "react-native-webview";
import type { WebViewNavigationEvent } from "react-native-webview/lib/WebViewTypes";

/** The web pages on screen, in the order in which they were opened. */
export const webPages: MockPage[] = [];

type PageEvent = "onMessage" | "onLoadStart" | "onLoad" | "onHttpError" | "onRenderProcessGone" | "onScroll";

/** A page in a web view, as far as the app can tell: it has an address, and writes and hears texts. */
class MockPage {
  /** The texts that have reached it. */
  readonly heard: string[] = [];
  view: WebViewProps = {};
  address = "about:blank";

  /** The page writes to the app; or something that lies elsewhere does, such as a frame inside it. */
  say(text: string, from = this.address): Promise<void> {
    return this.tell("onMessage", { data: text, url: new URL(from).origin });
  }

  /** A link is tapped, or the server sends the page on. Tells whether the view went there. */
  async goTo(address: string): Promise<boolean> {
    const request = { url: address } as Parameters<NonNullable<WebViewProps["onShouldStartLoadWithRequest"]>>[0];
    const goes = this.view.onShouldStartLoadWithRequest?.(request) ?? true;
    if (goes) await this.arriveAt(address);
    return goes;
  }

  /** The view is at an address by now, whatever the app thinks of it. */
  arriveAt(address: string): Promise<void> {
    this.address = address;
    return this.tell("onLoadStart", { url: address });
  }

  /** All of it has arrived. */
  load = () => this.tell("onLoad", {});

  fail = () => this.tell("onHttpError", { statusCode: 500 });

  /** The phone needs its memory for something else. */
  end = () => this.tell("onRenderProcessGone", { didCrash: false });

  scrollTo = (y: number) => this.tell("onScroll", { contentOffset: { x: 0, y } });

  run(script: string): void {
    const document = { dispatchEvent: ({ data }: MessageEvent) => this.heard.push(data) };
    new Function("location", "document", script)(new URL(this.address), document);
  }

  private tell(event: PageEvent, nativeEvent: object): Promise<void> {
    const listener = this.view[event] as ((event: { nativeEvent: object }) => void) | undefined;
    return act(async () => listener?.({ nativeEvent }));
  }
}

function MockWebView({ ref, ...view }: WebViewProps & { ref?: Ref<unknown> }) {
  const [page] = useState(() => new MockPage());
  useImperativeHandle(ref, () => ({ injectJavaScript: (script: string) => page.run(script) }));
  useEffect(() => {
    page.view = view;
  });
  useEffect(() => {
    const { uri, baseUrl } = { uri: undefined, baseUrl: undefined, ...(page.view.source as object) };
    page.address = uri ?? baseUrl ?? "about:blank";
    page.view.onLoadStart?.({ nativeEvent: { url: page.address } } as WebViewNavigationEvent);
    webPages.push(page);
    return () => void webPages.splice(webPages.indexOf(page), 1);
  }, [page]);
  return <View style={view.style} />;
}

jest.mock("react-native-webview", () => ({ WebView: MockWebView }));
