namespace Keepfall.Game;

/// <summary>The buildings of the main screen.</summary>
public enum MainSystemType
{
    Main,
    Skill,
    Coin,
    Parts,
    Role,
    Door,
}
