# A prize takes off for its place. Many come in a row, so it is short and small.
role touch
room .25
tone   c5>g5                attack .006 decay .13 glide .05  level -3
bell   c6         at .04    attack .004 decay .32          level -3
