/*
 * Defines the shared look of the form fields. Text inputs and the picker are built from the same
 * box and text styles, so they match in size, and one edition overrides their borders, corners,
 * and font size.
 */
import {COLORS, createThemedStyles, FONT_WEIGHTS, scaledWidth, Typography, wp} from '@/theme';
import {convertHexToRGBA} from '@/utils/styles';

export const placeholderColor = convertHexToRGBA(COLORS.PRIMARY_TEXT, 0.65);

const field = {
  width: wp(83),
  // With `aspectRatio`, iOS and Android would ignore a smaller `width`.
  height: wp(83) / 7.4,
  paddingVertical: 0,
  paddingHorizontal: scaledWidth(12),
  borderRadius: scaledWidth(5),
  borderWidth: scaledWidth(2),
  borderColor: COLORS.BASE_CONTAINER_BACKGROUND,
  backgroundColor: COLORS.BASE_SURFACE,
};
/**
 * Separate from the box, because the picker puts the box on its container and the text style on a
 * child.
 */
const fieldText = {...Typography.INPUT, fontWeight: FONT_WEIGHTS.REGULAR};

/**
 * Edition overrides go by style name, so a change to `field` there must be repeated in `picker`
 * and `pickerText` to keep them alike. `error` and `highlight` have the same border width as the
 * box, so they recolor the border without shifting the text.
 */
export const themedStyles = createThemedStyles({
  base: {
    label: {...Typography.LABEL, color: COLORS.SECONDARY_TEXT, marginBottom: scaledWidth(8)},
    field: {
      ...fieldText,
      ...field,
      // Keeps the browser's focus ring off the border, which shows the error state.
      outlineOffset: 2,
    },
    picker: {...field, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
    pickerText: {...fieldText, flexShrink: 1},
    error: {borderColor: COLORS.ERROR, borderWidth: scaledWidth(2)},
    highlight: {borderColor: COLORS.WARNING, borderWidth: scaledWidth(2)},
    phone: {alignItems: 'center', marginBottom: wp(6.4)},
    phoneError: {borderColor: COLORS.ERROR},
  },
  editions: {
    sports_tessel: {
      field: {borderColor: COLORS.BASE_BORDER, borderRadius: scaledWidth(8), fontSize: scaledWidth(14)},
      picker: {borderColor: COLORS.BASE_BORDER, borderRadius: scaledWidth(8)},
      pickerText: {fontSize: scaledWidth(14)},
    },
  },
});
export const {styles} = themedStyles;
