export { CupertinoTextField, type CupertinoTextFieldProps } from './cupertino_text_field';
export { DecimalTextInputFormatter } from './decimal_text_input_formatter';
