-- Who already plays has left the first steps behind; guides for what has come since are new to him too.
INSERT OR IGNORE INTO records SELECT id, 'guides', '{"Done":[0,1,2,4,5,7,9,10,11,13,14,15,16,17,24,30,31,98,100]}' FROM players;
