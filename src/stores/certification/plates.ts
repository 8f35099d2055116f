import { PlateColor } from '@/model/vehicleWords';
import { Images } from '@/shell/base/Images';
import { colors } from '@/shell/base/theme';

type Color = string | null | undefined;

const looks = new Map<Color, { icon: keyof typeof Images.car; color: string }>([
  [PlateColor.Blue, { icon: 'blue_icon', color: colors.plateBlue }],
  [PlateColor.Green, { icon: 'green_icon', color: colors.plateGreen }],
]);

/** Most trucks have yellow plates, so every other colour is drawn as that. */
export const getIconByColor = (plateColor: Color) => Images.car[looks.get(plateColor)?.icon ?? 'yellow_icon'];

export const getByColor = (plateColor: Color) => looks.get(plateColor)?.color ?? colors.theme;

/** By the first of these words that a colour's name holds. White is written dark: the cards are white. */
const plateLooks = [
  { word: '白', img: Images.car.plate_blue, bgColor: colors.textSoft },
  { word: '黄', img: Images.car.plate_yellow, bgColor: '#FF9900' },
  { word: '绿', img: Images.car.plate_green, bgColor: colors.plateGreen },
  { word: '黑', img: Images.car.plate_blue, bgColor: '#000000' },
] as const;

const bluePlate = { img: Images.car.plate_blue, bgColor: '#6699FF' };

/** The picture of a plate, and the colour in which its colour's name is written. */
export const getPlateColor = (plateColor: Color) =>
  plateLooks.find(({ word }) => plateColor?.includes(word)) ?? bluePlate;
