# A candle is lit: the stroke of a match, the breath of the flame, and a warm third.
role board
room .35
air    2200>3600            attack .03 decay .07 width 1.2 level -8
air    450>900    at .06    attack .07 decay .3 width 1.4
bell   e5 g5      at .1 every .07  attack .01 decay .7     level -8
