namespace Keepfall.Game;

/// <summary>How the fight under way was set up.</summary>
public sealed class FightDataStruct
{
    /// <summary>The play type, such as 1v1 or trophy.</summary>
    public string type = "";
}
