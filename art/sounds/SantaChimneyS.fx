# Down the chimney: a whistle that slides, a soft landing, and sleigh bells from the room below.
role reward
room .35
tone   c6>c5                attack .03 decay .5 glide .28  level -5
air    1600>500             attack .08 decay .26 width 1.2 level -6
skin   330>170    at .3     decay .2 glide .06             level -4
bell   g5 c6      at .38 every .1  decay .8                level -4
jingle 4300       at .38 count 4 every .06 spread .01      decay .12  level -24
