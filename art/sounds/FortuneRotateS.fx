# The wheel of fortune turns: its axle purrs and the air goes round.
role board
room .2
air    500>1100             attack .25 decay 1.1 glide .4 width 1
wood   c4 d4 e4   count 16 every .06 spread .006           attack .006 decay .09  level -14
