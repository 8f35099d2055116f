export type { PickedTime } from './dateWheels';
export { PickerTime, type PickerTimeHandle, type PickerTimeProps, useTimePicker } from './PickerTime';
export { Wheel, type WheelProps } from './Wheel';
export { type Positions, restartFollowing, useWheelSheet, type WheelColumn, type Wheels } from './WheelSheet';
