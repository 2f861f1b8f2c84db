using System.Numerics;

namespace Keepfall.Game;

/// <summary>How far a monster may go.</summary>
public sealed class MovementRestrictionsComponent : TSComponent
{
    /// <summary>The bounds of all worlds, outside which monsters die: left, right, top, bottom.</summary>
    public static Vector4 specialRestrictionRound;

    /// <summary>Its own bounds, in the same order.</summary>
    public Vector4 restrictionsRound;

    public static void SetSpecialDeadRestrictions(string stopMove) => specialRestrictionRound = new(ZMethodTool.Split(stopMove, ',', 0f));

    public void SetMoveRestrictions(string stopMove) => restrictionsRound = new(ZMethodTool.Split(stopMove, ',', 0f));
}
