/** Describes a result. A failed one also makes `npm run bench` fail. */
export function verdict(isPassed: boolean): 'passed' | 'FAILED' {
  if (!isPassed) process.exitCode = 1;
  return isPassed ? 'passed' : 'FAILED';
}
