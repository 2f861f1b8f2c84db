namespace Keepfall.Game;

/// <summary>A helper that acts by itself: engines of war on a castle, called creatures.</summary>
public class NFServant : NFActionUnit
{
    public const string MY_TAG = "servant";

    /// <summary>It is a part of a castle.</summary>
    [RunTime] public bool isCastle;
}
