/*
 * Puts the counter's calls on window, then draws its page into root.
 */
import { render } from 'preact/compat';
import { counterCalls } from './counter_calls';
import { Counter } from './view/counter';

Object.assign(window, { counter: counterCalls });
render(<Counter />, document.getElementById('root') as HTMLElement);
