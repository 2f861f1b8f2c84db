namespace Keepfall.Game;

/// <summary>How a monster attacks.</summary>
public enum MonsterAttackType
{
    None,
    Near,
    Far,
    Explosive,
}
