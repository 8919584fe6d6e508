# A star of the score bar lights up: a glint above the matches, smaller than the stars of the win.
role board
room .4
bell   a5 d6 e6             every .06  decay .8
glass  g6 a6      at .2 count 3 every .05 spread .02       decay .3  level -17
