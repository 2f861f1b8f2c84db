CREATE TABLE shared_castles (id INTEGER PRIMARY KEY AUTOINCREMENT, author INTEGER NOT NULL, week INTEGER NOT NULL, parts TEXT NOT NULL,
    pedestal INTEGER NOT NULL, level INTEGER NOT NULL, points INTEGER NOT NULL, UNIQUE (author, week));
CREATE TABLE castle_likes (castle INTEGER, player INTEGER, PRIMARY KEY (castle, player)) WITHOUT ROWID;
CREATE TABLE castle_comments (id INTEGER PRIMARY KEY AUTOINCREMENT, castle INTEGER NOT NULL, player INTEGER NOT NULL, content TEXT NOT NULL,
    UNIQUE (castle, player));
CREATE TABLE castle_comment_likes (comment INTEGER, player INTEGER, PRIMARY KEY (comment, player)) WITHOUT ROWID;
