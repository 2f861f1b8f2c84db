using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// The configuration of the whole game: tables, parameters and values derived from them. Each area has a file with its fields, whose
/// attributes name the table or parameter that fills them; the folder Lookups has the methods that search them.
/// </summary>
public static partial class GamePara
{
    /// <summary>The raw key/value table of parameters.</summary>
    public static Hashtable gameConfig;

    /// <summary>Fills the fields from a loaded file: the parameters, or the main file with all tables.</summary>
    public static void LoadConfigsCallBack(Hashtable ht, bool isPara)
    {
        if (isPara) LoadParameters(ht);
        else LoadTables(ht);
    }
}
