# The mitten claps down: thick wool on snow, and a star or two.
role burst
room .25
drive 2
skin   440>210              attack .003 decay .22 glide .05
air    1300>700             attack .004 decay .3 width 1.8 level 6
wood   e4         at .008   decay .16                      level -6
bell   a5 e6      at .09 every .07  decay .5               level -14
