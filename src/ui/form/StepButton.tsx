import { IconButton, type IconButtonProps } from '../basic/IconButton';

type StepButtonProps = Omit<IconButtonProps, 'name' | 'acceptsSecondTap'> & {
  name: 'minus' | 'plus';
};

/** Changes a quantity by one with each tap. */
export const StepButton = (props: StepButtonProps) => <IconButton {...props} acceptsSecondTap />;
