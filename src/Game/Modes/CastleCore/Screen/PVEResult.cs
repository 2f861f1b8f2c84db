using System.Collections;

namespace Keepfall.Game;

/// <summary>How a castle challenge went: stars and prizes, or the endless score.</summary>
[Placeholder("castle challenge result")]
public sealed class PVEResult : Component
{
    public void Load(Hashtable result, List<LevelCondition> conditions, bool isWin, int levelId) { }
}
