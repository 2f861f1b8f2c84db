namespace Keepfall.Game;

/// <summary>What kind of monster an entity is.</summary>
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
