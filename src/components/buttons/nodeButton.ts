import type { ComponentType } from 'react';

/** The button of a waybill's next step belongs to the transport tasks, a higher floor. They put it here. */
export const nodeButton: { View?: ComponentType<object> } = {};
