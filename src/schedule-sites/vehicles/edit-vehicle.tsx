import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { didItEverLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { VEHICLE_TYPES, type Vehicle, vehicleTypeLabel, vehicleTypeOf } from "@/records/vehicles";
import { Button } from "@/screen-kit/button";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { PickField } from "@/screen-kit/choosing/pick-field";
import { confirm } from "@/screen-kit/dialogs";
import { Field } from "@/screen-kit/field";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { Deletable, useDeleteAndLeave } from "@/screen-kit/saving/deletable";
import { useFormScreen } from "@/screen-kit/saving/use-form-screen";
import { useOpened } from "@/screen-kit/saving/use-opened";
import { type RecordForm, useRecordForm } from "@/screen-kit/saving/use-record-form";
import { Empty } from "@/screen-kit/screen-states";
import { useAction } from "@/screen-kit/use-action";
import { YesNoField } from "../site-fields/choice-field";
import { NumberField } from "../site-fields/number-field";
import { useDrivers } from "./use-drivers";
import { useSaveVehicle } from "./use-save-vehicle";
import { SIZE_FIELDS, type VehicleValues, valuesOf } from "./vehicle-values";

/** Adds a vehicle, or changes one. */
export function EditVehicle() {
  const { id } = useLocalSearchParams<{ id?: string }>();
  return <Deletable>{id ? <KnownVehicle id={id} /> : <VehicleForm />}</Deletable>;
}

function KnownVehicle({ id }: { id: string }) {
  const read = useRpc("venueSite:vehicles");
  const vehicle = useOpened(read.data?.find(({ _id }) => _id === id));
  if (vehicle) return <VehicleForm vehicle={vehicle} />;
  return (
    <Loaded read={read}>
      {() => (
        <Empty
          icon="bus-outline"
          title="That vehicle isn't on the list any more"
          body="Jobs that used it still say which."
        />
      )}
    </Loaded>
  );
}

function VehicleForm({ vehicle }: { vehicle?: Vehicle }) {
  const form = useRecordForm(() => valuesOf(vehicle), vehicle);
  const saveVehicle = useSaveVehicle(form, vehicle?._id);
  const screen = useFormScreen({ changed: form.changed.length > 0, where: "on this vehicle", save: saveVehicle });
  return (
    <>
      <Stack.Screen options={{ title: vehicle ? vehicle.name || "Vehicle" : "Add a vehicle" }} />
      <Page>
        <VehicleFields form={form} vehicle={vehicle} />
        <Button label="Save" busy={screen.busy} onPress={screen.save} />
        {vehicle && <RemoveButton vehicle={vehicle} leave={screen.leave} disabled={screen.busy} />}
        <Button label="Cancel" kind="plain" disabled={screen.busy} onPress={screen.leave} />
      </Page>
    </>
  );
}

function VehicleFields({ form, vehicle }: { form: RecordForm<VehicleValues>; vehicle?: Vehicle }) {
  const { values, set } = form;
  const { name, rego, vehicle_type: type, tail_lift: tailLift, drivers, notes } = values;
  const choose = useChooser();
  const { namesOf, pickDriver } = useDrivers(vehicle);
  const pickingType = useAction(async () => {
    const options = VEHICLE_TYPES.map((one) => ({ ...one, current: one.key === type }));
    const picked = vehicleTypeOf(await choose({ title: "What kind of vehicle?", options }));
    if (picked) set({ vehicle_type: picked });
  });
  const pickingDriver = useAction(async () => {
    const picked = await pickDriver(drivers);
    if (!picked) return;
    const others = drivers.filter((userId) => userId !== picked);
    set({ drivers: others.length < drivers.length ? others : [...drivers, picked] });
  });
  return (
    <>
      <Field
        label="Name"
        value={name}
        onChangeText={(typed) => set({ name: typed })}
        placeholder="Hiace, the big truck"
      />
      <PickField label="Type" value={vehicleTypeLabel(type)} onPress={pickingType.run} />
      <Field
        label="Rego"
        value={rego}
        onChangeText={(typed) => set({ rego: typed })}
        autoCapitalize="characters"
        autoCorrect={false}
      />
      {SIZE_FIELDS.map(({ key, ...field }) => (
        <NumberField key={key} {...field} value={values[key]} onChange={(typed) => set({ [key]: typed })} />
      ))}
      <YesNoField label="Tail lift" value={tailLift} onChange={(has) => set({ tail_lift: has })} />
      <PickField
        label="Drivers"
        value={namesOf(drivers)}
        placeholder="Pick who drives it"
        hint="Tap again to add another, or take someone off."
        onPress={pickingDriver.run}
      />
      <Field
        label="Notes"
        value={notes}
        onChangeText={(typed) => set({ notes: typed })}
        placeholder="Roof racks on, so it's taller than the brochure says"
        multiline
      />
    </>
  );
}

function RemoveButton({ vehicle, leave, disabled }: { vehicle: Vehicle; leave: () => void; disabled: boolean }) {
  const { _id: vehicleId, name } = vehicle;
  const deleteAndLeave = useDeleteAndLeave(leave);
  const { run, busy } = useAction(async () => {
    const words = "It comes off the list. Jobs that used it still say which.";
    if (!(await confirm(`Remove ${name || "this van"}?`, words, "Remove"))) return;
    await deleteAndLeave(() =>
      save("venueSite:removeVehicle", { vehicleId }).catch(
        didItEverLand("venueSite:vehicles", {}, (vans) => vans.every(({ _id }) => _id !== vehicleId)),
      ),
    );
  });
  return <Button label="Remove this van" kind="danger" busy={busy} disabled={disabled} onPress={run} />;
}
