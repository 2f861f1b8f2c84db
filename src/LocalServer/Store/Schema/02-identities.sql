CREATE TABLE identities (account TEXT PRIMARY KEY, phone TEXT UNIQUE, verified INTEGER, delete_at INTEGER) WITHOUT ROWID;
