-- Only the guilds of players, to find them by name. All else is in their records.
CREATE TABLE guilds (id INTEGER PRIMARY KEY AUTOINCREMENT, name TEXT NOT NULL UNIQUE COLLATE NOCASE);
INSERT INTO sqlite_sequence VALUES ('guilds', 1000);
