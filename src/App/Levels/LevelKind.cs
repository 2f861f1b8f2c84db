using Keepfall.Game;

namespace Keepfall.Levels;

/// <summary>A mode whose levels the computer can play. To add one, list it in <see cref="All"/>.</summary>
abstract class LevelKind
{
    /// <summary>An id without a kind before it is of the first one that has it.</summary>
    public static readonly IReadOnlyList<LevelKind> All =
    [
        new WaveLevels(),
        new StageLevels(),
        new CoinLevels(),
        new CastleLevels(),
        new RoadLevels(),
        new RaidLevels(),
        new ChallengeLevels(),
        new SiegeLevels(),
    ];

    /// <summary>What the command line calls it.</summary>
    public abstract string Name { get; }

    public abstract IEnumerable<int> Ids { get; }

    /// <summary>Begins to load a level. It plays as the caller runs frames.</summary>
    public abstract LevelTrial Start(int id, int seed, LevelPlayer player);
}
