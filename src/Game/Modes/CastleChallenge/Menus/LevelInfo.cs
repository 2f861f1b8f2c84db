using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A level on the map of the castle challenge.</summary>
public sealed class LevelInfo(Hashtable row)
{
    public readonly Hashtable config = row;
    public readonly int levelId = row.GetVal("id", 0);
    public readonly PVELevelType type = (PVELevelType)row.GetVal("type", 0);

    /// <summary>From the map's left edge and its middle, in canvas units.</summary>
    public readonly Vector2 place = new(row.GetVal("posx", 0f), row.GetVal("posy", 0f));

    /// <summary>Its sign, which is switched off while it is out of view.</summary>
    public CastleChallageLevelItem item = null!;

    /// <summary>What panels call a level. Ordinary ones only have a number for a name.</summary>
    public static string TitleOf(string name) => name.All(char.IsAsciiDigit) ? "关卡 " + name : name;

    public string Name => config.GetVal("levelname", "");

    /// <summary>The level that has to be won before; 0 for none.</summary>
    public int Before => config.GetVal("lastid", 0);

    public int Star => ZUserData.instance?.GetPVELevelStars(levelId) ?? 0;

    public bool IsOpen => Before == 0 || (ZUserData.instance?.GetPVELevelStars(Before) ?? 0) > 0;

    /// <summary>The buttons below the map lead to these.</summary>
    public bool IsBigLevel => type is PVELevelType.Elite or PVELevelType.Boss or PVELevelType.Endless;
}
