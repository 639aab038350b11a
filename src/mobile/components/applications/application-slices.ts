import { arc, pie, type PieArcDatum } from 'd3-shape';
import { ApplicationCategory } from '@common/clients/application-category';
import { type ApplicationCategoryUsage } from '@common/clients/application-category-usage';

/** The most categories that the donut shows. A category needs a share above `SMALL_PERCENT`. */
const SHOWN_CATEGORIES = 4;
const SMALL_PERCENT = 3;

interface Part {
  category: ApplicationCategory;
  bytes: number;
}

/** A piece of the donut of applications. */
export interface ApplicationSlice extends Part {
  /** The id of the category. */
  id: string;
  /** The share of the whole donut. */
  percent: number;
  /** Empty for a small slice. */
  percentText: string;
  angles: PieArcDatum<Part>;
}

/** The slices for the most used categories, and one slice for the rest of the traffic. Empty if there is no traffic. */
export function toSlices(usages: readonly ApplicationCategoryUsage[], totalInBytes: number): ApplicationSlice[] {
  if (!totalInBytes || usages.length === 0) {
    return [];
  }
  const parts = usages
    .slice(0, SHOWN_CATEGORIES)
    .filter((usage) => usage.getUsagePercent() > SMALL_PERCENT)
    .map((usage) => ({
      category: usage.getApplicationCategory(),
      bytes: usage.getDataTransferred().getValueInBytes(),
    }));
  const rest = totalInBytes - sumOf(parts);
  if (rest > 0) {
    parts.push({ category: ApplicationCategory.OTHER, bytes: rest });
  }
  const whole = sumOf(parts);
  return fromTheLeft(parts).map((angles) => {
    const { category, bytes } = angles.data;
    const percent = (bytes / whole) * 100;
    const percentText = percent > SMALL_PERCENT ? `${Math.round(percent)} %` : '';
    return { category, bytes, percent, percentText, angles, id: category.id ?? '' };
  });
}

/** The SVG path of a slice. The hole is half as wide as the donut. */
export const pathOf = ({ angles }: ApplicationSlice, radius: number): string =>
  arc<PieArcDatum<Part>>()
    .innerRadius(radius / 2)
    .outerRadius(radius)(angles) ?? '';

const sumOf = (parts: Part[]): number => parts.reduce((sum, { bytes }) => sum + bytes, 0);

const fromTheLeft = pie<Part>()
  .sort(null)
  .value(({ bytes }) => bytes)
  .startAngle(-Math.PI / 2)
  .endAngle(1.5 * Math.PI);
