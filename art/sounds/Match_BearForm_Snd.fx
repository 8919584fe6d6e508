# A cone is thrown: the twig springs, needles rustle, off it goes.
role board
room .2
wood   d5                   attack .003 decay .1           level -5
string d4>a4      at .01    decay .4 glide .09
air    2000 2600  count 5 every .03 spread .02             attack .004 decay .05  level -8
air    800>2000   at .06    attack .1 decay .22 width 1    level -5
