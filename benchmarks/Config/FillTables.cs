using System.Collections;
using System.Text.Json;
using Keepfall.ContentBuilder;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>Filling the table store with the game's configuration, indexes and all, against only reading the same tables from JSON.</summary>
sealed class FillTables : IComparison
{
    readonly byte[] ours;
    readonly byte[] theirs;

    public FillTables()
    {
        ProjectContent.Open(ConfigFile.BUNDLE);
        ours = Assets.Load<DataFile>(ConfigFile.BUNDLE, ConfigFile.SPLIT_FOLDER, ConfigFile.MAIN_FILE).Bytes.ToArray();
        theirs = JsonSerializer.SerializeToUtf8Bytes(Read());
    }

    public double Limit => 1;

    public void Ours() => GamePara.LoadConfigsCallBack(Read(), false);

    public void Theirs() => JsonSerializer.Deserialize<Dictionary<string, Dictionary<string, object>[]>>(theirs);

    Hashtable Read()
    {
        using var reader = new QelStreamReader(ours, 0, StringType.Point);
        return (Hashtable)reader.ReadObject()!;
    }
}
