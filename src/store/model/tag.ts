/** A category such as "Oper", shown as a chip. */
export interface CategoryTag {
  id: number;
  label: string;
  color?: string;
  interregionalResults?: boolean;
}

export interface PromotionTag {
  id: number;
  tagLabel: string;
}
