/*
 * Lists the effect classes of the packages for registration with the store.
 */
import { PackageEffects } from './data/package.effects';

export const packagesEffects = [PackageEffects];
