# The snow machine spits a snowball, and its works tick on.
role board
room .2
tone   260>620              attack .006 decay .16 glide .06  level -3
air    700>1600             attack .02 decay .45 glide .2 width 1.4  level 4
wood   g4 e4 c4   at .14 every .07  decay .1               level -6
