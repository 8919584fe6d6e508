# A candy lands in its jar.
role board
room .3
tone   500>900              attack .004 decay .1 glide .04 level -5
glass  g5 c6      at .02 every .08  decay .55
