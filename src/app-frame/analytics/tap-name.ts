/** The app's controls by their components' names; a tap is reported as a tap on the innermost of them. */
const TAP_CONTROLS = ["Row", "Fact", "Button", "HeaderButton", "SearchField", "Field", "PickField", "Segments"];

/** An element around a tap, as the analytics client notes it. */
interface TappedElement {
  tag_name?: string;
  $el_text?: string;
  attr__accessibilityLabel?: string;
  attr__testID?: string;
}

const ELEMENTS_LOOKED_AT = 12;

/** Adds to a tap that the analytics client has noted by itself what was tapped, in words, and on which control. */
export function nameTheTap<Event extends { event: string; properties?: object } | null>(event: Event): Event {
  if (event?.event !== "$autocapture") return event;
  const chain: unknown = (event.properties as { $elements?: unknown } | undefined)?.$elements;
  if (!Array.isArray(chain)) return event;

  const elements: TappedElement[] = chain.slice(0, ELEMENTS_LOOKED_AT);
  const first = (name: keyof TappedElement) => elements.map((element) => element?.[name]).find(Boolean);
  const tapped = first("attr__accessibilityLabel") ?? first("$el_text") ?? first("attr__testID");
  const control = elements.map((element) => element?.tag_name).find((name) => name && TAP_CONTROLS.includes(name));
  return {
    ...event,
    properties: {
      ...event.properties,
      ...(tapped && { tapped: String(tapped).slice(0, 120) }),
      ...(control && { control }),
    },
  };
}
