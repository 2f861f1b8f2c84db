namespace Keepfall.Game;

public enum SelfType
{
    Monster,

    /// <summary>Something that a monster has shot.</summary>
    Summon,
}
