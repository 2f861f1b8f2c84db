using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// The configuration of the whole game: the tables, the named parameters and what is worked out from them. Each area has a file
/// with its fields, marked with where they come from, and with the questions that others ask about them.
/// </summary>
public static partial class GamePara
{
    /// <summary>The key/value table as it is: texts by their key.</summary>
    public static Hashtable gameConfig;

    static GamePara() => World.OnReset(StaticFields.Snapshot(typeof(GamePara)));

    /// <summary>Takes a configuration file that was just read: the parameters, or the main file with all tables.</summary>
    public static void LoadConfigsCallBack(Hashtable ht, bool isPara)
    {
        if (isPara) LoadParameters(ht);
        else LoadTables(ht);
    }
}
