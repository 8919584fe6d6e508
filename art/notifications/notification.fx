# A reminder arrives: a sleigh passes far away, and three bells ask the player in.
role board
room .4
jingle 2400 2900 3400       count 5 every .05 spread .02   decay .2  level -18
bell   g5 b5 d6   at .12    every .13  decay .9
