# Santa sneezes in the story: two breaths that climb, a puff, and the toys fly off the shelf.
role dialog
room .25
tone   g3>c4      attack .05 decay .22 glide .15   level -6
tone   a3>e4      at .2 attack .05 decay .22 glide .15   level -4
air    2600>700   at .42 attack .015 decay .4 width 1.4  level 4
tone   g4>c4      at .44 attack .01 decay .3 glide .18   level -3
bell   c5 e5 g5 a5    at .55 every .07 decay .5    level -12
