# A present comes free of the snow: a puff, a ribbon plucked, bells.
role reward
room .35
air    1100                 attack .03 decay .18 width 1.6 level -6
string g4>c5      at .04    decay .3 glide .08             level -5
bell   e5 g5 a5 c6          at .14 every .075  decay .8    level -3
glass  e6 g6 a6   at .38 count 4 every .05 spread .02      decay .3  level -20
