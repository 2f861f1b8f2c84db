using System.Numerics;

namespace Keepfall.Game;

/// <summary>How far a monster may go.</summary>
[Placeholder("exploration")]
public class MovementRestrictionsComponent
{
    /// <summary>The bounds of all worlds, outside which monsters die: left, right, top, bottom.</summary>
    public static Vector4 specialRestrictionRound;

    public static void SetSpecialDeadRestrictions(string stopMove) => specialRestrictionRound = new(ZMethodTool.Split(stopMove, ',', 0f));
}
