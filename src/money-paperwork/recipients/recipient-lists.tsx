/*
 * Draws who gets an e-mail, grouped into addressed, copied and team, with chips below for people
 * who could be added. It all comes from `recipients`: `entries` fills the groups, `preview`
 * supplies the candidates, and `tick` and `add` pass each tap back. Nothing is stored here, so a
 * chip goes away once its person turns up in `entries`.
 */
import { StyleSheet, Text, View } from "react-native";
import type { MailRecipient } from "@/records/paper-mail";
import { Chip } from "@/screen-kit/chip";
import { TapBox } from "@/screen-kit/tap-box";
import { font, space, useTheme } from "@/screen-kit/theme";
import { parts } from "@/screen-kit/theme-tokens";
import { TickMark } from "@/screen-kit/tick-mark";
import { joined } from "@/words/joined";
import { isSameAddress, onceEach, type RecipientEntry } from "./recipient-entries";
import { SheetBox } from "./sheet-box";
import { TypedAddress } from "./typed-address";
import type { Recipients } from "./use-recipients";

interface RecipientListsProps {
  recipients: Recipients;
  knownAs?: string;
}

/** Who gets the e-mail, to be ticked off, and who else could. */
export function RecipientLists({ recipients, knownAs }: RecipientListsProps) {
  const theme = useTheme();
  const { entries, preview, tick, add } = recipients;
  // Somebody who is merely unticked still stands in `entries`, so they stay in their group and
  // don't turn up as a chip as well.
  const isMissing = (person: MailRecipient) => !entries.some((entry) => isSameAddress(entry, person));
  const { people, more = [] } = preview;
  // The prepared people come before `more`, and `onceEach` keeps the first of each address, so
  // somebody in both is offered once, as prepared. They are missing from `entries` when it has
  // been cut down, as `justTheContact` does.
  const offered = onceEach([...(people?.to ?? []), ...(people?.cc ?? []), ...more]).filter(isMissing);
  // The label below takes its words from the first of these alone: "Not at Brightwater" becomes
  // "Left off, not at Brightwater".
  const leftOff = onceEach(preview.leftOff ?? []).filter(isMissing);
  const muted = [font.footnote, { color: theme.muted }];
  // The address is the key, so this relies on `entries` holding each one once, which `startFrom`
  // and `withPerson` see to.
  const list = (field: RecipientEntry["field"]) =>
    entries
      .filter((entry) => entry.field === field)
      .map((entry) => <PersonLine key={entry.email} entry={entry} knownAs={knownAs} onPress={() => tick(entry)} />);
  const [to, cc, team] = [list("to"), list("cc"), list("team")];
  return (
    <>
      <SheetBox title="To">
        {to.length ? to : <Text style={[muted, styles.nobody]}>Nobody yet. Add someone below.</Text>}
      </SheetBox>
      {cc.length > 0 && <SheetBox title="Copied">{cc}</SheetBox>}
      {team.length > 0 && <SheetBox title="Your team, copied as always">{team}</SheetBox>}
      {leftOff.length > 0 && (
        <View>
          <Text style={[font.footnote, styles.label, { color: theme.muted }]}>
            Left off, {(leftOff[0]?.outside ?? "not theirs").replace(/^Not/, "not")}
          </Text>
          <Text style={[muted, styles.note]}>
            On their email, but they'd see it and everyone it goes to. Tap to add them anyway.
          </Text>
          <PersonChips people={leftOff} ending=" anyway" onAdd={add} />
        </View>
      )}
      {offered.length > 0 && (
        <View>
          <Text style={[font.footnote, styles.label, { color: theme.muted }]}>Add</Text>
          <PersonChips people={offered} onAdd={add} />
        </View>
      )}
      <TypedAddress recipients={recipients} />
    </>
  );
}

interface PersonChipsProps {
  people: readonly MailRecipient[];
  /**
   * Read out but not shown: "Add Bo anyway" tells a chip for somebody left off from one that is
   * simply on offer.
   */
  ending?: string;
  onAdd: (person: MailRecipient) => void;
}

const PersonChips = ({ people, ending = "", onAdd }: PersonChipsProps) => (
  <View style={styles.people}>
    {people.map((person) => {
      const name = person.name || person.email;
      return (
        <Chip
          key={person.email}
          label={name}
          accessibilityLabel={`Add ${name}${ending}`}
          icon="add"
          whole
          onPress={() => onAdd(person)}
        />
      );
    })}
  </View>
);

interface PersonLineProps {
  entry: RecipientEntry;
  knownAs?: string;
  onPress: () => void;
}

function PersonLine({ entry, knownAs, onPress }: PersonLineProps) {
  const theme = useTheme();
  const { name, email, company, field, on, outside, known } = entry;
  const isTeam = field === "team";
  const title = joined([name || email, company]);
  // Without a name the title is the address already, so only "Your team" can be left to say; for
  // others this is false and draws no line.
  const under = name ? `${email}${isTeam ? " · your team" : ""}` : isTeam && "Your team";
  const stranger = knownAs ? `Not one of ${knownAs} addresses in Zovri` : "Not on this job before";
  // One warning at most. Being an outsider comes before being new, as in `warningsFor`, and
  // somebody known who isn't an outsider gives false, hence no line.
  const warning = outside
    ? `${outside}. They'd see it and everyone it goes to.`
    : !known && `${stranger}. Is it the right person?`;
  // The whole line is one checkbox, so its label carries the warning too, which would otherwise be
  // told by sight alone.
  return (
    <TapBox
      accessibilityRole="checkbox"
      accessibilityLabel={joined([title, under, warning], ", ")}
      aria-checked={on}
      onPress={onPress}
      style={styles.person}
    >
      <TickMark on={on} />
      <View style={styles.words}>
        <Text style={[font.callout, { color: on ? theme.text : theme.muted }]}>{title}</Text>
        {under && <Text style={[font.footnote, { color: theme.muted }]}>{under}</Text>}
        {warning && <Text style={[font.footnote, { color: theme.warning }]}>{warning}</Text>}
      </View>
    </TapBox>
  );
}

const styles = StyleSheet.create({
  nobody: { padding: space.md },
  label: { fontWeight: "600", paddingHorizontal: space.xs },
  note: { paddingHorizontal: space.xs },
  people: { flexDirection: "row", flexWrap: "wrap", gap: space.sm, paddingTop: space.sm },
  person: parts.line,
  words: { flex: 1 },
});
