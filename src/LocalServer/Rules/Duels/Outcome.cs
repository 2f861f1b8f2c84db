namespace Keepfall.LocalServer;

/// <summary>How a duel ended for one side; the numbers are those of "isWin".</summary>
public enum Outcome
{
    Loss,
    Win,
    Draw,
}
