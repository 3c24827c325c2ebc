import { createRoot } from 'preact/compat/client';
import { counterCalls } from './counter_calls';
import { Counter } from './view/counter';

Object.assign(window, { counter: counterCalls });
createRoot(document.getElementById('root') as HTMLElement).render(<Counter />);
