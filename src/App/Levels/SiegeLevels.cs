/*
 * Puts two kinds of map targets into one range of ids: castles keep their own id, camps get 100
 * added. Start takes the offset off again, looks the target up and sends a hero of its level
 * against it.
 */
using Keepfall.Game;

namespace Keepfall.Levels;

/// <summary>The expedition's sieges, and its camps of monsters from 100 on. A player of the defenders' level attacks.</summary>
sealed class SiegeLevels : LevelKind
{
    const int FirstCamp = 100;

    /// <summary>Of the computer players.</summary>
    const int Strongest = 6;

    public override string Name => "siege";

    public override IEnumerable<int> Ids =>
        Fought(LatticeMapType.Castle).Keys.Concat(Fought(LatticeMapType.Monster).Keys.Select(static camp => FirstCamp + camp)).Order();

    public override LevelTrial Start(int id, int seed, LevelPlayer player)
    {
        // Id 103 is camp 3, and 53 is castle 53. This holds only while castle ids stay below 100.
        var isCamp = id >= FirstCamp;
        var target = isCamp ? Fought(LatticeMapType.Monster)[id - FirstCamp] : Fought(LatticeMapType.Castle)[id];
        var hero = LevelPlan.HeroFor(new NewPveData { level = target.dataHt.GetVal("level", 1) }, player);
        // A hero changed by Dress keeps his own difficulty; otherwise the parade's motionless one
        // would go from 0 to 6.
        return new SiegeTrial(hero with { Difficulty = player.Dress is null ? Strongest : hero.Difficulty }, target, seed);
    }

    static Dictionary<int, LatticeMapData> Fought(LatticeMapType type) =>
        GamePara.bigmap_lattices.Things.Where(thing => thing is { IsFought: true, isMain: false } && thing.latticeMapType == type)
            .ToDictionary(static thing => thing.dataHt.GetVal("id", 0));
}
