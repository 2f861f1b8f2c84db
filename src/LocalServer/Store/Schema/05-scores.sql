CREATE TABLE scores (ranking INTEGER, player INTEGER, value INTEGER NOT NULL, since INTEGER NOT NULL, PRIMARY KEY (ranking, player)) WITHOUT ROWID;
CREATE INDEX best_scores ON scores (ranking, value);
