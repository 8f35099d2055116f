import type { RowChange } from '@/stores/certification/CertificationForm';
import { PickerDataStore } from '@/stores/certification/PickerDataStore';
import type { VehicleValues } from './fields';
import { fleetVehicle, type VehicleKind } from './kinds';
import { plateRuleOf } from './plateRules';
import type { Readings } from './Readings';

interface ChangedForm {
  kind: VehicleKind;
  held: VehicleValues;
  readings: Readings;
  isPlateLocked: boolean;
}

/** The fields that the change of a row sets. Undefined for rows whose value is stored as it is. */
export function changesOf({ name, value, index }: RowChange, form: ChangedForm): Partial<VehicleValues> | undefined {
  const { kind, held } = form;
  const isForFleet = kind === fleetVehicle;
  const place = Number(index);
  switch (name) {
    case 'plateNumber':
      return { plateNumber: [value].flat().join('') };
    case 'carType': {
      const { id: carTypeID, name: carType } = kind.carTypes()[place] ?? {};
      const energy = isForFleet && { energyTypeId: '', energyTypeName: '' };
      return { carTypeID, carType, ...energy, ...form.readings.massOf(carType) };
    }
    case 'energyTypeId': {
      const { id: energyTypeId, name: energyTypeName } = PickerDataStore.carEnergySourceTypeList[place] ?? {};
      const isPlateKept =
        form.isPlateLocked ||
        energyTypeName === held.energyTypeName ||
        held.plateNumber.length === plateRuleOf({ ...held, energyTypeName }).length;
      return { energyTypeId, energyTypeName, ...(!isPlateKept && { plateNumber: '' }) };
    }
    case 'color': {
      const { id: colorID, name: color } = PickerDataStore.colorTypeList[place] ?? {};
      // The default type of plate is one for vehicles, and a fleet's form may be about a trailer.
      const usual = PickerDataStore.plateTypesOf(color).find(({ isDefault }) => isDefault && !isForFleet);
      return { colorID, color, plateTypeID: usual?.id, plateType: usual?.name };
    }
    case 'plateType': {
      const { id: plateTypeID, name: plateType } = PickerDataStore.plateTypesOf(held.color)[place] ?? {};
      return { plateTypeID, plateType };
    }
    case 'axleType':
    case 'emissionType':
    case 'carInterRoadTransport':
      return { [name]: PickerDataStore[`${name}List`][place]?.id };
    case 'parentId':
      return { parentId: PickerDataStore.operatorList[place]?.id };
    default:
      return undefined;
  }
}
