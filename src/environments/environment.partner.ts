/*
 * Takes over the production settings and changes only the brand name.
 */
import type { BuildEnvironment } from './build-environment';
import { environment as production } from './environment.production';

export const environment: BuildEnvironment = { ...production, whiteLabellingName: 'Vantor' };
