# The full pot comes down (.5 s) and hops twice (1.1 s, 1.75 s); its diamonds rattle at each landing.
role reward
room .35
string c4 e4 g4 c5          at .1 every .07  decay .7      level -9
bell   e5 g5      at .5     decay .7                       level -7
wood   g3 c4      at 1.1 every .65  decay .14              level -6
jingle 2600 3200 3900       at 1.1 count 5 every .03 spread .015   decay .14  level -20
bell   a5         at 1.12   decay .6                       level -5
jingle 2600 3200 3900       at 1.75 count 5 every .03 spread .015  decay .14  level -20
bell   g5 c6      at 1.77   decay 1.1                      level -4
