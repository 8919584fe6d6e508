# The badge of a streak of wins jumps up: the music box plays the lantern call upwards.
role reward
room .4
tone   c4>c5                attack .01 decay .22 glide .12 level -7
bell   e5 g5 a5   at .1 every .11  decay .8                level -3
bell   c5 g5 c6   at .46 every .015  decay 1.3             level -5
glass  e6 g6 c7   at .5 count 6 every .05 spread .02       decay .3  level -20
