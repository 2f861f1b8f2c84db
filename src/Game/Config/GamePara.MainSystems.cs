using System.Collections;

namespace Keepfall.Game;

/// <summary>The buildings of the main screen, and what unlocks each system of the game.</summary>
public static partial class GamePara
{
    [Table("system_unlock")] public static Dictionary<int, Hashtable> funcUnlockConfig;

    [Table("main_system", "level")] public static Dictionary<int, Hashtable> main_systemHts;
    [Table("main_skill", "level")] public static Dictionary<int, Hashtable> main_skillHts;
    [Table("main_coin", "level")] public static Dictionary<int, Hashtable> main_coinHts;
    [Table("main_parts", "level")] public static Dictionary<int, Hashtable> main_partsHts;
    [Table("main_role", "level")] public static Dictionary<int, Hashtable> main_roleHts;
    [Parameter("build_hold_on_time")] public static int build_hold_on_time = 60;

    /// <summary>The backgrounds of the loading screen.</summary>
    public static List<int> LoadingBG = [];
    public static bool isHideLoadPro;
    public static bool isFirst = true;

    /// <summary>The sounds of buttons, dialogs and other controls.</summary>
    public static Dictionary<UISoundType, string> uiSoundNames;

    static void ReadUiSounds(Hashtable file) => uiSoundNames = HashtableTool
        .ToDict2<UISoundType, Hashtable>(file["sonud_effect_ui"], "id")
        .ToDictionary(row => row.Key, row => row.Value.GetVal("sonud_effect", ""));
}
