namespace Keepfall.Game;

/// <summary>The kinds of attacks that conditions start and stop.</summary>
public enum ConditionClassType
{
    None,
    Far,
    DoubleHit,
}
