using System.Collections;

namespace Keepfall.Game;

/// <summary>The tables of the program's own content, for what is looked at without a server.</summary>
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
        using var reader = new QelStreamReader(Assets.Load<DataFile>(ConfigFile.BUNDLE, ConfigFile.WHOLE_FOLDER, name).Bytes.ToArray(), 0, StringType.Point);
        GamePara.LoadConfigsCallBack((Hashtable)reader.ReadObject()!, parameters);
    }
}
