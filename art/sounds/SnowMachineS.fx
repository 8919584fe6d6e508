# The snow machine winds up and spits a snowball.
role board
room .2
wood   c4 e4 g4             every .06  decay .08           level -6
tone   260>620    at .18    attack .006 decay .16 glide .06  level -3
air    700>1600   at .18    attack .02 decay .4 glide .2 width 1.4  level 4
