# Five more moves: their icon bounces, and stars burst from it (0.54 s); then it flies to the counter (0.8 to 1.2 s).
role reward
room .35
tone   c4>g4 e4>c5          every .22  attack .01 decay .26 glide .1  level -4
bell   g4 c5 e5 g5          at .3 every .06  decay .7      level -5
bell   e5 c6      at .54    decay 1.1                      level -3
glass  e6 g6 a6 c7          at .58 count 6 every .04 spread .02  decay .3  level -19
air    700>2600   at .78    attack .34 decay .1 width 1.2  level -9
wood   c5         at 1.18   decay .16                      level -5
