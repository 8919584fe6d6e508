# A heap of snow is gone: a soft puff that trickles away.
role board
room .2
air    1400>700             attack .025 decay .36 width 1.6  level 4
tone   a5>d5                attack .01 decay .16 glide .12 level -14
air    1500 2000  at .08 count 6 every .035 spread .02     attack .005 decay .05  level -6
