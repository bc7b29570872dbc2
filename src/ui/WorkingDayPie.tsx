import Svg, { Circle } from 'react-native-svg';
import { colors } from './theme/colors';
import { getResponsiveValue } from './theme/getResponsiveValue';

type Props = { percentage: number; radius: number };

/** How much of a working day something takes: the share in full red, the rest paler. */
export const WorkingDayPie = ({ percentage, radius }: Props) => {
  const size = getResponsiveValue(radius) * 2;
  return (
    <Svg aria-hidden width={size} height={size} viewBox="-1 -1 2 2">
      <Circle r={1} fill={colors.red} fillOpacity={0.5} />
      {/* A stroke as wide as the disc's radius, drawn along the share of its circumference, which is pi. */}
      <Circle
        r={0.5}
        fill="none"
        stroke={colors.red}
        strokeWidth={1}
        strokeDasharray={[(Math.PI * percentage) / 100, Math.PI]}
        rotation={-90}
      />
    </Svg>
  );
};
