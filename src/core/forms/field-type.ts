/** The field types that a form from the server may name. */
export enum FieldType {
  Input = 'input',
  Select = 'select',
  Datetime = 'datetime',
}
