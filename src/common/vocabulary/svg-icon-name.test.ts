import { SvgIconName } from './svg-icon-name';

it('names each picture by its group, size and state, in lower case', () => {
  const health: SvgIconName = SvgIconName.HEALTH_SMALL_GOOD;
  expect(health).toBe('health_small_good');
  expect(SvgIconName.COMPLIANCE_3_D_EFFECTS).toBe('compliance_3_d_effects');
  expect(SvgIconName.DARK_TECHNOLOGY_GATEWAY).toBe('dark_technology_gateway');
});

it('knows no dark floor plan', () => {
  // @ts-expect-error: floor plans are drawn for the light theme only
  void SvgIconName.DARK_FLOORPLAN_LARGE_AP_MOVED;
});
