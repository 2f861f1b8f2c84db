using System.Reflection;

namespace Keepfall.LocalServer;

/// <summary>
/// Brings a save's tables up to date. Each .sql file in this folder is a step, taken once, in the order of their names.
/// A step only adds: saves come back from branches and games that don't know it. Never change one that has landed.
/// </summary>
static class Schema
{
    /// <summary>
    /// Older games refuse a save with a higher version. Raise it with a step that they can't live with, and when a member of a record is saved in another
    /// form, such as a number as text: they would take the whole record for damaged, and the player would lose it.
    /// </summary>
    const int Version = 6;

    /// <summary>Up to this version it was the number of steps that the save had taken, and no table named them.</summary>
    const int LastCounted = 4;

    const string Prefix = "schema/";

    static readonly string[] steps =
        [.. Assembly.GetExecutingAssembly().GetManifestResourceNames().Where(name => name.StartsWith(Prefix)).Order(StringComparer.Ordinal)];

    public static int VersionOf(Database database) => database.Value<int>("PRAGMA user_version");

    public static void Migrate(Database database)
    {
        var version = VersionOf(database);
        if (version > Version) throw new IOException("存档来自更新版本的游戏，请先更新游戏。存档没有被改动。");
        if (version < Version)
        {
            var table = version <= LastCounted
                ? $"CREATE TABLE steps (name TEXT PRIMARY KEY) WITHOUT ROWID; {string.Concat(steps.Take(version).Select(Note))}"
                : "";
            database.Script($"BEGIN; {table} PRAGMA user_version = {Version}; COMMIT;");
        }
        var known = database.Rows("SELECT name FROM steps", row => row.GetString(0)).ToHashSet();
        foreach (var step in steps.Where(step => !known.Contains(NameOf(step)))) database.Script($"BEGIN; {Read(step)} {Note(step)} COMMIT;");
    }

    static string NameOf(string step) => step[Prefix.Length..];

    static string Note(string step) => $"INSERT INTO steps VALUES ('{NameOf(step)}');";

    static string Read(string step)
    {
        using var reader = new StreamReader(Assembly.GetExecutingAssembly().GetManifestResourceStream(step)!);
        return reader.ReadToEnd();
    }
}
