# The shelf has fallen: a soft thump, wooden toys that roll away, and one last bell.
role dialog
room .25
skin   360>180    at .15 attack .005 decay .3 glide .08
wood   a4 g4 e4 d4 c4     at .22 every .075 decay .16    level -4
wood   c4 d4 e4 g4 a4     at .25 count 7 spread .5 decay .1  level -13
bell   e5         at .8 decay .6     level -10
