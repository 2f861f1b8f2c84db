using System.Collections;

namespace Keepfall.Game;

/// <summary>Loads the game's tables from the program's own bundles, for tools that run without a server.</summary>
public static class OwnTables
{
    public static void Load()
    {
        if (GamePara.castle_parts is not null) return;
        Take("gamepara", true);
        Take("config", false);
    }

    static void Take(string name, bool parameters)
    {
        var data = Assets.Load<DataFile>(ConfigFile.BUNDLE, ConfigFile.WHOLE_FOLDER, name);
        using var reader = new QelStreamReader(data.Bytes.ToArray(), 0, StringType.Point);
        GamePara.LoadConfigsCallBack((Hashtable)reader.ReadObject()!, parameters);
    }
}
