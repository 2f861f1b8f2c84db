namespace Keepfall.Game;

/// <summary>Who a monster is.</summary>
[Placeholder("exploration")]
public sealed class BaseInfoComponent : TSComponent
{
    public enum SelfType
    {
        Monster,
        Summon,
    }

    public SelfType classType;
}
