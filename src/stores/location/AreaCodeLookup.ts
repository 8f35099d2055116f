import type { AreaTreeNode } from '@/model/api';
import { AreaStore } from './AreaStore';

const CITY_DISTRICTS = '市辖区';

const parentWith = (code: string, nodes: readonly AreaTreeNode[] = []) =>
  nodes.find((node) => node.code === code && node.childrens?.length);

/** The platform's ids and the name of the area with this six-digit division code. What is not known is empty. */
export function getGuidByAd(code: string) {
  const province = code.length === 6 ? parentWith(`${code.slice(0, 2)}0000`, AreaStore.getArea()) : undefined;
  const city = parentWith(`${code.slice(0, 4)}00`, province?.childrens);
  const districts = city?.childrens ?? [];
  const district =
    districts.find((node) => node.code === code) ?? districts.find(({ name }) => name === CITY_DISTRICTS) ?? city;
  return {
    provinceID: province?.id ?? '',
    cityID: city?.id ?? '',
    districtID: district?.id ?? '',
    areaName: [province, city, district].flatMap((node) => node?.name ?? []).join('/'),
  };
}
