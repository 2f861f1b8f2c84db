namespace Keepfall.Game;

/// <summary>The occasions on which a unit shows effects and makes sounds.</summary>
public enum NFResType
{
    Start = 1,
    Stop,
    Harm,
    Hit,
    Loop,
    DestroyTarget,
    Record = 99,
}
