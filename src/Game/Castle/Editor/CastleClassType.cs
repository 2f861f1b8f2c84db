namespace Keepfall.Game;

/// <summary>The "classtype" of a castle part.</summary>
public enum CastleClassType
{
    All,
    Attack,
    Defense,
    Special,
    PVE = 5,
}
