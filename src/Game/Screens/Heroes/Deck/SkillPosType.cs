namespace Keepfall.Game;

/// <summary>Where a skill tile is: a slot of the deck, a card of the list, or in flight.</summary>
public enum SkillPosType
{
    Left,
    Right,
    Move,
}
