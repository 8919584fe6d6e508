# Three diamonds drop into the golden pot.
role reward
room .3
wood   c4                   decay .12                      level -9
glass  e5 g5 a5             every .05  decay .4            level -6
bell   g5 c6      at .18 every .1  decay 1                 level -3
jingle 2600 3200 3900       at .05 count 4 every .04 spread .015  decay .14  level -22
