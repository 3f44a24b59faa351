import { getMockContext } from 'expo-router/testing-library';
import { LeadHome } from '@/foundation/ui/LeadTo';

export const routes = getMockContext('src/routes');

/** Every address that shows something, with its parameters in brackets: a new route joins by itself. */
export const addresses = (): string[] =>
  routes
    .keys()
    .filter((file) => !/\/[_+]/.test(file) && routes(file).default !== LeadHome)
    .map((file) => file.replace(/^\.|\.tsx$/g, '').replace(/\/\([^)]*\)|(?<=\/)index$/g, ''));
