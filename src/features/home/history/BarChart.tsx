export type BarChartPoint = { label: string; value: number; barsValue: number; unit: string };
