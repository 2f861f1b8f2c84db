using Keepfall.Game;

namespace Keepfall.Levels;

/// <param name="Effort">The share of his means that he uses, from 0 to 1.</param>
/// <param name="Ahead">How many levels he is above what a level recommends.</param>
readonly record struct LevelPlayer(float Effort, int Ahead)
{
    /// <summary>Changes the hero, for trying something out.</summary>
    public Func<Duelist, Duelist>? Dress { get; init; }

    /// <summary>A part that he may build in the castle challenge besides the usual ones.</summary>
    public int Part { get; init; }
}
