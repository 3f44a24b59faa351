import { checkCases } from './testing/checkCases';

checkCases(2, 4);
