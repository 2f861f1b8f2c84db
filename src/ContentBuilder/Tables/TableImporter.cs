using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>Checks the configuration tables and writes the client's files: both as a whole, and the main one also split by definition.</summary>
public sealed class TableImporter : IFolderImporter
{
    /// <summary>These only read rows, so each finds its mistakes whatever the others have found.</summary>
    static readonly ITableRule[] Rules =
    [
        new Columns(),
        new References(),
        new IdsInCode(),
        new Items(),
        new Cards(),
        new Combos(),
        new Prizes(),
        new Trees(),
        new Heroes(),
        new AimLines(),
        new CastleLayouts(),
        new Ranks(),
        new Exploration(),
        new Monsters(),
        new CastleChallenge(),
        new WorldMap(),
        new Parameters(),
        new Texts(),
        new TextsInCode(),
        new TrainingLevels(),
        new OpeningScenes(),
        new GuideStarts(),
        new GuideWords(),
        new LevelUps(),
    ];

    /// <summary>The game's code trusts its data, so it reads only what has passed all before.</summary>
    static readonly ITableRule[] RulesOfSoundTables =
    [
        new PveGrowth(),
        new ReadByGame(),
        new ShownNumbers(),
    ];

    public string Bundle => "tables";

    public string DependsOn => $"{GameCode.Version} {typeof(TableImporter).Module.ModuleVersionId}";

    public IEnumerable<Product> Import(IReadOnlyList<SourceFile> sources)
    {
        var tables = new TableSet(sources);
        if (HasMistakes()) return [];
        var stumbles = Rules.Select(rule => Stumble(rule, tables)).OfType<Action>().ToArray();
        // What a rule stumbled over is mostly among the mistakes that another has found.
        if (HasMistakes()) return [];
        foreach (var report in stumbles) report();
        foreach (var rule in RulesOfSoundTables)
        {
            if (HasMistakes()) return [];
            Stumble(rule, tables)?.Invoke();
        }
        if (HasMistakes()) return [];
        PassLevels.Repeat(tables);
        return Write(tables, sources[0]);

        bool HasMistakes() => sources.Any(static source => source.Errors.Count > 0);
    }

    /// <summary>Runs a rule. When it can't go on, returns what reports the cell over which it stumbled.</summary>
    static Action? Stumble(ITableRule rule, TableSet tables)
    {
        try
        {
            rule.Check(tables);
            return null;
        }
        catch (Exception e)
        {
            if (tables.LastRead is not { Row: { } row, Column: var column }) throw;
            // Parameters and texts have a key in place of a column.
            return () => row.Error($"{row.Values["key"] ?? column} can't be read, or what it names is missing: {e.Message} ({rule.GetType().Name})");
        }
    }

    static List<Product> Write(TableSet tables, SourceFile source)
    {
        var main = tables.ToFile(tables.Names.Where(name => name != "gamepara"));
        foreach (var row in tables["skilltemp"]) row.Values["at_info"] = NFTreeInfo.CreateTree(tables.Tree(row, "at_info")?.Values);
        foreach (var row in tables.Units) row.Values["ext_info"] = tables.Tree(row, "ext_info")?.ToExtension(tables) ?? NFExt.Create([]);

        var products = new List<Product>();
        Add(ConfigFile.WHOLE_FOLDER, "config", main);
        Add(ConfigFile.WHOLE_FOLDER, "gamepara", tables.ToFile(["gamepara"]));
        foreach (var (id, definition) in ConfigFile.TakeDefinitions(main)) Add(ConfigFile.SPLIT_FOLDER, id, definition);
        Add(ConfigFile.SPLIT_FOLDER, ConfigFile.MAIN_FILE, main);
        return products;

        void Add(string folder, string name, object value) =>
            products.Add(new Product(AssetKind.Data, folder, name, ConfigFile.ToBytes(SameOrder.Of(value)!), source, 0));
    }
}
