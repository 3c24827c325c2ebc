/*
 * Pins down how Velmor chooses between builders: the last one registered before a successful build
 * counts, and later ones change nothing.
 */
import { expect, it } from 'vitest';
import { ServiceType, Velmor } from './velmor';

it('builds a service once, on first use, with the latest builder', () => {
  const Clock = new ServiceType<{ made: string }>('Clock');
  expect(() => Velmor.getService(Clock)).toThrow('Nobody has registered Clock');
  Velmor.registerService(Clock, () => {
    // A builder that throws leaves no service stored, so the next registration still counts.
    throw new Error('not yet');
  });
  expect(() => Velmor.getService(Clock)).toThrow('not yet');
  Velmor.registerService(Clock, () => ({ made: 'second' }));
  const clock = Velmor.getService(Clock);
  Velmor.registerService(Clock, () => ({ made: 'too late' }));
  expect(Velmor.getService(Clock)).toBe(clock);
  expect(clock.made).toBe('second');
});
