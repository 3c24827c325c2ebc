export const SECOND_TRY = 'Passed only at a second try: ';

/** A reporter of Vitest and of Playwright: `npm test` repeats at its end what it says. */
export default class SecondTries {
  /** Vitest's. */
  onTestCaseResult(test) {
    if (test.diagnostic()?.flaky)
      console.log(`${SECOND_TRY}${test.module.relativeModuleId} > ${test.fullName}`);
  }

  /** Playwright's. */
  onTestEnd(test) {
    if (test.outcome() === 'flaky') console.log(SECOND_TRY + test.titlePath().filter(Boolean).join(' > '));
  }
}
