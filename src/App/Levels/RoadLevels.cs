using Keepfall.Game;

namespace Keepfall.Levels;

/// <summary>The monsters of the castle challenge, each alone against a wall, a cannon and soldiers. The level is the number in the monster's name.</summary>
sealed class RoadLevels : LevelKind
{
    const string Prefix = "YP_CastleCore_Enemy_";

    public override string Name => "road";

    public override IEnumerable<int> Ids => Monsters.Keys.Order();

    static Dictionary<int, string> Monsters => GamePara.nfservant.Keys.Where(static id => id.StartsWith(Prefix, StringComparison.Ordinal))
        .ToDictionary(static id => int.Parse(id[Prefix.Length..].Replace("_", "")));

    public override LevelTrial Start(int id, int seed, LevelPlayer player) => new RoadTrial(Monsters[id], seed, bare: player.Effort == 0, player.Part);
}
