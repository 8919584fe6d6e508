# A chest takes a hit: hollow wood, the lid claps, coins stir inside.
role board
room .2
drive 1.3
wood   g3                   attack .003 decay .24
wood   d4         at .01    decay .2                       level -2
wood   g4         at .13    decay .14                      level -5
jingle 2400 2900 3400       at .06 count 6 every .035 spread .02  decay .2  level -21
