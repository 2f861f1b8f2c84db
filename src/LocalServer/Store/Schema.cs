/*
 * Builds and upgrades the save's tables by running SQL steps in order, with the progress kept in
 * the file itself as SQLite's user_version. SaveFile calls Migrate on a new file before that gets
 * its final name, and on an opened save before its records are checked.
 */
namespace Keepfall.LocalServer;

/// <summary>The tables of the save. Its version is the number of steps it has been through.</summary>
static class Schema
{
    /// <summary>Add new steps at the end. Never change or reorder one: saves have been through it.</summary>
    static readonly string[] steps =
    [
        """
        CREATE TABLE facts (name TEXT PRIMARY KEY, value) WITHOUT ROWID;
        CREATE TABLE secrets (account TEXT, hash BLOB, PRIMARY KEY (account, hash)) WITHOUT ROWID;
        CREATE TABLE players (id INTEGER PRIMARY KEY, account TEXT NOT NULL UNIQUE, name TEXT NOT NULL, created INTEGER NOT NULL, veteran INTEGER NOT NULL);
        CREATE INDEX players_by_name ON players (name);
        CREATE TABLE records (owner INTEGER, kind TEXT, json TEXT NOT NULL, PRIMARY KEY (owner, kind)) WITHOUT ROWID;
        CREATE TABLE answers (player INTEGER, slot INTEGER, callback TEXT NOT NULL, message BLOB NOT NULL, PRIMARY KEY (player, slot)) WITHOUT ROWID;
        """,
        "CREATE TABLE identities (account TEXT PRIMARY KEY, phone TEXT UNIQUE, verified INTEGER, delete_at INTEGER) WITHOUT ROWID",
        """
        CREATE TABLE shared_castles (id INTEGER PRIMARY KEY AUTOINCREMENT, author INTEGER NOT NULL, week INTEGER NOT NULL, parts TEXT NOT NULL,
            pedestal INTEGER NOT NULL, level INTEGER NOT NULL, points INTEGER NOT NULL, UNIQUE (author, week));
        CREATE TABLE castle_likes (castle INTEGER, player INTEGER, PRIMARY KEY (castle, player)) WITHOUT ROWID;
        CREATE TABLE castle_comments (id INTEGER PRIMARY KEY AUTOINCREMENT, castle INTEGER NOT NULL, player INTEGER NOT NULL, content TEXT NOT NULL,
            UNIQUE (castle, player));
        CREATE TABLE castle_comment_likes (comment INTEGER, player INTEGER, PRIMARY KEY (comment, player)) WITHOUT ROWID;
        """,
        "CREATE INDEX standings ON records (json_extract(json, '$.Points')) WHERE kind = 'standing'",
    ];

    /// <summary>
    /// SQLite reports 0 where this was never set, so SaveFile takes a file with 0 for damaged.
    /// </summary>
    public static int VersionOf(Database database) => database.Value<int>("PRAGMA user_version");

    public static void Migrate(Database database)
    {
        var version = VersionOf(database);
        // Thrown before any step runs. SaveFile wraps only SqliteException, so this message goes
        // on unchanged.
        if (version > steps.Length) throw new IOException("存档来自更新版本的游戏，请先更新游戏。存档没有被改动。");
        // The version is also the index of the next step: a save at 2 takes steps[2] and steps[3]
        // and ends at 4. Step and number commit together, so after a failure the next start
        // resumes at the same step.
        for (; version < steps.Length; version++) database.Script($"BEGIN; {steps[version]}; PRAGMA user_version = {version + 1}; COMMIT;");
    }
}
