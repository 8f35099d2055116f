import { Toast } from 'orvik-app-basic-module';
import { type Positions, restartFollowing, type Wheels } from 'orvik-app-basic-module/wheel';
import { t } from '@/i18n/I18nManager';

/** The names from the province down, as a list or as one text. */
export type RegionNames = readonly string[] | string | null;

export interface Region<Node> {
  name: string;
  childrens?: readonly Node[] | null;
}

const LEVELS = ['labels.province' /* 省 */, 'labels.city' /* 市 */, 'labels.district' /* 区 */] as const;
const CAPITAL = ['北京市', '北京市', '朝阳区'];

interface RegionWheelOptions<Node> {
  provinces: readonly Node[];
  /** 2 ends at the city, 3 at the district. */
  depth: 2 | 3;
  select: RegionNames;
  /** A city may have no districts. */
  onChoose: (province: Node, city: Node, district: Node | undefined) => void;
}

/** One wheel for each level. Each lists the regions within the choice of the wheel before it. */
export function regionWheels<Node extends Region<Node>>(options: RegionWheelOptions<Node>): Wheels {
  const { provinces, depth, select, onChoose } = options;
  const labels = LEVELS.slice(0, depth).map((level) => t(level));

  /** Walks down from the provinces, at each level into the region that `positionAt` picks. */
  const walk = (positionAt: (level: number, regions: readonly Node[]) => number | undefined) => {
    let regions = provinces;
    return labels.map((label, level) => {
      const position = positionAt(level, regions) ?? 0;
      const step = { label, items: regions.map(({ name }) => name), position, region: regions[position] };
      regions = step.region?.childrens ?? [];
      return step;
    });
  };
  const columnsAt = (positions: Positions) => walk((level) => positions[level]);

  const names = select || CAPITAL;
  const start = walk((level, regions) => positionOf(typeof names === 'string' ? names : names[level], regions));
  return {
    title: labels.join(''),
    positions: start.map(({ position }) => position),
    columnsAt,
    settle: restartFollowing,
    onConfirm(positions) {
      const [province, city, district] = columnsAt(positions).map(({ region }) => region);
      if (province && city) onChoose(province, city, district);
      else Toast.fail(t('appDriverHint:toast.wallet_bank_row248' /* 地区数据错误 */));
    },
  };
}

/** A name may also stand within the text: "北京市" finds "北京". */
function positionOf(text: string | undefined, regions: readonly { name: string }[]) {
  const exact = regions.findIndex(({ name }) => name === text);
  const position = exact >= 0 ? exact : regions.findIndex(({ name }) => text?.includes(name));
  return Math.max(0, position);
}
