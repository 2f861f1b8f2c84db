namespace Keepfall.Game;

/// <summary>A hero or a monster.</summary>
public abstract class NFSpecialActionUnit : NFActionUnit
{
    /// <summary>The computer plays it.</summary>
    [RunTime] public bool isAI;

    /// <summary>The player may lead it all the same.</summary>
    public bool canControlAI;
}
