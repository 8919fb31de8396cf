import {
  renderStrokedPath,
  renderRoundedShape,
  renderFilledShape,
  renderSquare,
  renderZarnLogo,
} from './shapes';

/**
 * Tab bar icons for a 25 by 25 view box. They are white, because the tab bar tints them.
 *
 * All icons consist of filled shapes with rounded corners and gaps of 1.5 units so that they have the same visual
 * weight.
 */
export const tabs = {
  ZarnIcon: renderZarnLogo(),
  Lobby:
    renderFilledShape(
      'M4.5 3.5H9.75A2 2 0 0 1 11.75 5.5V19.5A2 2 0 0 1 9.75 21.5H4.5A2 2 0 0 1 2.5 19.5V5.5A2 2 0 0 1 4.5 3.5ZM7.125 7.5L4 11.5H6.125V17H8.125V11.5H10.25Z',
    ) +
    renderFilledShape(
      'M15.25 3.5H20.5A2 2 0 0 1 22.5 5.5V19.5A2 2 0 0 1 20.5 21.5H15.25A2 2 0 0 1 13.25 19.5V5.5A2 2 0 0 1 15.25 3.5ZM17.875 17.5L14.75 13.5H16.875V8H18.875V13.5H21Z',
    ),
  moreGames:
    renderSquare(3, 3, 8.75) +
    renderSquare(13.25, 3, 8.75) +
    renderSquare(3, 13.25, 8.75) +
    renderStrokedPath('M17.625 14.25V21M14.25 17.625H21', '#fff', 2.25),
  MyContests: renderFilledShape(
    'M4.5 5H20.5A2 2 0 0 1 22.5 7V10.25A2.25 2.25 0 0 0 22.5 14.75V18A2 2 0 0 1 20.5 20H4.5A2 2 0 0 1 2.5 18V14.75A2.25 2.25 0 0 0 2.5 10.25V7A2 2 0 0 1 4.5 5ZM12.5 7.8L13.91 10.86L17.26 11.25L14.78 13.54L15.44 16.85L12.5 15.2L9.56 16.85L10.22 13.54L7.74 11.25L11.09 10.86Z',
  ),
  Trophy:
    renderRoundedShape('M7.75 3.75H17.25V10A4.75 4.75 0 0 1 7.75 10Z') +
    renderStrokedPath(
      'M7 5.6H3.9V7.5A3.75 3.75 0 0 0 7.65 11.25M18 5.6H21.1V7.5A3.75 3.75 0 0 1 17.35 11.25',
    ) +
    renderFilledShape('M11.5 14H13.5V20H11.5Z') +
    renderRoundedShape('M8.25 19.75H16.75V21.25H8.25Z'),
  Avatar:
    '<circle cx="12.5" cy="7.75" r="4.75" fill="#fff"/>' +
    renderRoundedShape('M4.25 21.25C4.25 13 20.75 13 20.75 21.25Z'),
  promoIcon:
    renderRoundedShape('M3.75 8.75H11V11.25H3.75Z') +
    renderRoundedShape('M14 8.75H21.25V11.25H14Z') +
    renderRoundedShape('M4.75 14.25H11V21.25H4.75Z') +
    renderRoundedShape('M14 14.25H20.25V21.25H14Z') +
    renderStrokedPath(
      'M12.5 7.5C11.5 3 6.75 1.75 6.75 4.75C6.75 7 9.5 7.5 12.5 7.5C15.5 7.5 18.25 7 18.25 4.75C18.25 1.75 13.5 3 12.5 7.5Z',
    ),
};
