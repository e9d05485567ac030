/*
 * Turns one contact detail into a round button, with `kind` choosing icon, wording and link from a
 * single table. A press builds the link from `to` and hands it to `openLink`. Directions also ask
 * for a travel time; once there is one, it joins the spoken label and is drawn beside the icon.
 */
import { StyleSheet } from "react-native";
import type { IconName } from "@/platform/icon-name";
import { openLink } from "@/platform/links";
import { Icon } from "@/screen-kit/icon";
import { TapArea } from "@/screen-kit/tap-area";
import { radius, space, useTheme } from "@/screen-kit/theme";
import { DriveText } from "@/screen-kit/travel/drive-text";
import { directionsUrl } from "@/screen-kit/travel/map-links";
import { useTravelTime } from "@/screen-kit/travel/travel-times";
import { driveSaying, trafficIsSlow } from "@/screen-kit/travel/travel-words";
import { mailLink, phoneLink, textLink } from "./reach-links";

/**
 * `satisfies` checks the entries but keeps their exact keys, from which `ReachButtonProps` takes
 * its `kind`, so a way added here can be asked for at once.
 */
const ways = {
  call: { icon: "call", words: "Call", link: phoneLink },
  text: { icon: "chatbox", words: "Text", link: textLink },
  email: { icon: "mail", words: "Email", link: mailLink },
  directions: { icon: "navigate", words: "Directions to", link: (address) => directionsUrl({ address }) },
} satisfies Record<string, { icon: IconName; words: string; link: (to: string) => string }>;

interface ReachButtonProps {
  kind: keyof typeof ways;
  /** A phone number, an e-mail address or a street address. */
  to: string;
  /** The person or place, for those who can't see whose button it is. */
  who: string;
}

/** A round button that calls, texts, e-mails or leads the way. */
export function ReachButton({ kind, to, who }: ReachButtonProps) {
  const theme = useTheme();
  // A hook has to run on every render, so the other kinds pass `undefined` instead of skipping the
  // call.
  const travel = useTravelTime(kind === "directions" ? to : undefined);
  const time = travel?.time;
  const { icon, words, link } = ways[kind];
  const label = `${words} ${who}`;
  return (
    <TapArea
      accessibilityLabel={time ? `${label}, ${driveSaying(time, travel.from)}` : label}
      hitSlop={6}
      onPress={() => openLink(link(to))}
      style={[styles.button, !!time && styles.wide, { backgroundColor: theme.primarySoft }]}
    >
      <Icon name={icon} size={18} color={theme.primary} />
      {time && <DriveText minutes={time.minutes} slow={trafficIsSlow(time)} />}
    </TapArea>
  );
}

/**
 * `minWidth` equals `height`, which keeps a lone icon round.
 */
const styles = StyleSheet.create({
  button: {
    height: 38,
    minWidth: 38,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: 6,
    borderRadius: radius.pill,
  },
  wide: { paddingHorizontal: space.md },
});
