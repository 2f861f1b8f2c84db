namespace Keepfall.LocalServer;

/// <summary>
/// The server's own read-only copy of the game's tables and maps. Rules never use <see cref="GamePara"/>: that belongs to the client, which
/// refills it on its own thread, and under "serve" it is empty. The tables stay the same for a process, so what is derived may be cached.
/// </summary>
public static class Tables
{
    static Lazy<Dictionary<string, Table>>? tables;
    static Lazy<Dictionary<string, PveMap>>? maps;

    static readonly Lazy<Row> parameters = new(() =>
        new Row("parameters", new Hashtable(Get("gamepara").ToDictionary(row => row.Text("key"), row => row.Text("value")))));

    static readonly Lazy<LatticeMap> continent = new(static () =>
        new(new(Rows("bigmap_plan"), Rows("bigmap_goods"), Rows("bigmap_castle"), Rows("bigmap_monster"), Rows("bigmap_box")),
            static type => Parameters.Int(type == LatticeMapType.Castle ? "bigmap_castle_fight_type" : "bigmap_monster_fight_type") == 1));

    /// <summary>The single values, each as a column.</summary>
    public static Row Parameters => parameters.Value;

    /// <summary>The exploration's maps, from the files that clients show, by their level such as 3_1.</summary>
    public static IReadOnlyDictionary<string, PveMap> Maps => (maps ?? throw NotOpen()).Value;

    /// <summary>The expedition's map.</summary>
    public static LatticeMap Continent => continent.Value;

    /// <summary>Names the folder of the built bundles. They are read when a rule first asks.</summary>
    public static void Open(string bundles)
    {
        tables ??= new(() => Read(Path.Combine(bundles, ConfigFile.BUNDLE)));
        maps ??= new(() => ReadMaps(Path.Combine(bundles, "newpve")));
    }

    public static Table Get(string name) =>
        (tables ?? throw NotOpen()).Value.GetValueOrDefault(name)
        ?? throw new KeyNotFoundException($"There is no table {name}.");

    static Dictionary<int, Hashtable> Rows(string table) => Get(table).ToDictionary(static row => row.Id, static row => row.Cells);

    static InvalidOperationException NotOpen() => new("Tables.Open wasn't called.");

    static Dictionary<string, PveMap> ReadMaps(string path)
    {
        using var bundle = new AssetBundle(path);
        return PveMapFiles.Read(bundle);
    }

    static Dictionary<string, Table> Read(string path)
    {
        using var bundle = new AssetBundle(path);
        Dictionary<string, Table> all = [];
        foreach (var (folder, name) in new[] { (ConfigFile.SPLIT_FOLDER, ConfigFile.MAIN_FILE), (ConfigFile.WHOLE_FOLDER, "gamepara") })
        {
            using var reader = new QelStreamReader(bundle.Load<DataFile>(folder, name)!.Bytes.ToArray(), 0, StringType.Point);
            foreach (DictionaryEntry table in (Hashtable)reader.ReadObject()!)
                all[(string)table.Key] = new Table((string)table.Key, HashtableTool.ToList<Hashtable>(table.Value)!);
        }
        return all;
    }
}
