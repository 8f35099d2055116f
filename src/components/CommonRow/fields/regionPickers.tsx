import { RowType } from 'orvik-app-basic-module';
import { useWheelSheet } from 'orvik-app-basic-module/wheel';
import type { AreaTreeNode } from '@/model/api';
import { awaitCode } from '@/shell/base/awaitCode';
import { inBackground } from '@/shell/base/background';
import { AreaStore } from '@/stores/location/AreaStore';
import { ChoiceField, type ChoiceRowProps } from './ChoiceField';
import { type Region, type RegionNames, regionWheels } from './regionWheels';

export type AreaChoice = Record<'province' | 'city' | 'district', { name: string; id: string; pyCode: string }>;

export interface RegionCode {
  name: string;
  /** Six digits, as in the national list of divisions. */
  code: string;
}

export interface BankAreaChoice {
  province: RegionCode;
  city: RegionCode;
  district?: RegionCode;
}

interface CodedRegion extends RegionCode, Region<CodedRegion> {}

export interface RegionPickerProps<Choice> extends ChoiceRowProps {
  select?: RegionNames;
  onChange?: (choice: Choice) => void;
}

/**
 * A row in which a district is chosen from the platform's areas. For a city without districts, `onChange` gets a
 * district whose texts are empty.
 */
export function PickerProvincialView({ select = [], onChange, ...row }: RegionPickerProps<AreaChoice>) {
  const openSheet = useWheelSheet();
  const onChoose = (province: AreaTreeNode, city: AreaTreeNode, district?: AreaTreeNode) =>
    onChange?.({ province: areaOf(province), city: areaOf(city), district: areaOf(district) });
  const open = () => openSheet(regionWheels({ provinces: AreaStore.getArea(), depth: 3, select, onChoose }));
  return <ChoiceField {...row} value={textOf(select)} onPress={open} />;
}

export interface BankPickerProvincialViewProps extends RegionPickerProps<BankAreaChoice> {
  /** A "bankCity" row ends at the city. */
  rowType?: string;
}

/** A row in which a region is chosen with the codes that banks ask for. */
export function BankPickerProvincialView({ rowType, select = [], onChange, ...row }: BankPickerProvincialViewProps) {
  const openSheet = useWheelSheet();
  const depth = rowType === RowType.BankCityAddress ? 2 : 3;
  const onChoose = (province: CodedRegion, city: CodedRegion, district?: CodedRegion) =>
    onChange?.({ province: codeOf(province), city: codeOf(city), ...(district && { district: codeOf(district) }) });
  const open = () =>
    inBackground(awaitCode(import('./RegionCodeTable.json')), (table) =>
      openSheet(regionWheels<CodedRegion>({ provinces: table.default, depth, select, onChoose })),
    );
  return <ChoiceField {...row} value={textOf(select)} onPress={open} />;
}

const textOf = (names: RegionNames) => (typeof names === 'string' ? names : names?.join(''));

const areaOf = (node?: AreaTreeNode) => ({ name: node?.name ?? '', id: node?.id ?? '', pyCode: node?.pyCode ?? '' });

const codeOf = ({ name, code }: RegionCode) => ({ name, code });
