/**
 * Names a field by the label above it: once something stands in it, a phone's screen reader says that in place of the field's
 * own name. The id comes in a list, which leaves a field the name that tests know it by.
 */
export const labelledBy = (labelId: string) => ({ accessibilityLabelledBy: [labelId] });
