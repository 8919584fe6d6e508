# Bought: coins on the counter, and the bell of the shop.
role reward
room .3
wood   c5                   decay .1                       level -8
jingle 2400 2900 3500       count 6 every .03 spread .015  decay .16  level -19
bell   g5         at .14    decay .7                       level -3
bell   c6 e6      at .25    decay 1.1                      level -3
