# A piece of the story is bought: the bell of the shop, and a little fanfare.
role reward
room .35
jingle 2400 2900 3500       count 6 every .03 spread .015  decay .16  level -19
bell   c5         at .06    decay .6                       level -5
bell   e5         at .16    decay .6                       level -5
bell   g5         at .26    decay .7                       level -4
bell   c6 e6      at .40    decay 1.2                      level -3
