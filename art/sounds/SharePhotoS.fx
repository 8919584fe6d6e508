# The card to be shared flies in: the two clicks of a wooden camera, air for the way, and an open fifth where it lands.
role dialog
room .2
wood  e6         attack .002 decay .05
air   4500       attack .002 decay .05 level -8
wood  a5         at .09 attack .002 decay .08
air   3000       at .09 attack .002 decay .07 level -8
air   700>2000   at .2 attack .3 decay .3 glide .5 level -14
skin  c3         at .78 decay .16 level -8
bell  c6 g6      at .8 every .05 decay .45 level -10
