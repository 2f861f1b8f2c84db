namespace Keepfall.Game;

/// <summary>A monster.</summary>
public class NFEnemy : NFSpecialActionUnit
{
    [RunTime] public bool isBoss;
}
