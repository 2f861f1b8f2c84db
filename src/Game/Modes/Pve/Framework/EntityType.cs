namespace Keepfall.Game;

/// <summary>What an entity is. Its template lies in the folder of that name in lower case.</summary>
public enum EntityType
{
    Monster,

    /// <summary>Something that a monster shoots.</summary>
    Summon,
    Effect,
    HpSlider,

    /// <summary>Carries what belongs to the level as a whole.</summary>
    Function,
}
