import { StyleSheet, View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import type { ContactRecord } from "@/records/contacts";
import { aboutPerson, contactName, reachOf } from "@/screen-kit/people/person-words";
import { ReachButton } from "@/screen-kit/people/reach-button";
import { Row } from "@/screen-kit/row";
import { space } from "@/screen-kit/theme";
import type { TakeOff } from "./take-off";
import { TakeOffButton } from "./take-off-button";

interface PersonRowProps {
  person: ContactRecord;
  /** What they can be taken off here. */
  link?: Omit<TakeOff, "person"> | false;
}

/** Somebody outside the business, to ring, to write to and to open. */
export function PersonRow({ person, link }: PersonRowProps) {
  const name = contactName(person);
  const reach = reachOf(person);
  return (
    <Row
      whole
      title={name}
      subtitle={aboutPerson(person)}
      right={
        <View style={styles.buttons}>
          {reach && <ReachButton {...reach} who={name} />}
          {link && <TakeOffButton {...link} person={name} />}
        </View>
      }
      onPress={() => openScreen("/contacts/[id]", { id: person._id })}
    />
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: "row", alignItems: "center", gap: space.md },
});
