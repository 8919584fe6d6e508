# A fuse catches fire and crackles.
role board
room .15
air    1400>3000            attack .03 decay .1 width 1.2
air    2600       at .06    attack .06 decay .55 width 1.2 level -4
wood   1100 1400 1800       at .08 count 9 every .04 spread .03  decay .03  level -13
tone   g5>c6      at .02    attack .01 decay .2 glide .06  level -16
