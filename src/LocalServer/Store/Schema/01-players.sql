CREATE TABLE facts (name TEXT PRIMARY KEY, value) WITHOUT ROWID;
CREATE TABLE secrets (account TEXT, hash BLOB, PRIMARY KEY (account, hash)) WITHOUT ROWID;
CREATE TABLE players (id INTEGER PRIMARY KEY, account TEXT NOT NULL UNIQUE, name TEXT NOT NULL, created INTEGER NOT NULL, veteran INTEGER NOT NULL);
CREATE INDEX players_by_name ON players (name);
CREATE TABLE records (owner INTEGER, kind TEXT, json TEXT NOT NULL, PRIMARY KEY (owner, kind)) WITHOUT ROWID;
CREATE TABLE answers (player INTEGER, slot INTEGER, callback TEXT NOT NULL, message BLOB NOT NULL, PRIMARY KEY (player, slot)) WITHOUT ROWID;
