using Keepfall.Game;

namespace Keepfall.Levels;

/// <summary>The fights of the exploration against waves.</summary>
class WaveLevels : LevelKind
{
    /// <summary>From here on they belong to other modes.</summary>
    const int FirstOther = 1000;

    public override string Name => "wave";

    public override IEnumerable<int> Ids =>
        GamePara.pve_guanka_conf.Keys.Where(id => id < FirstOther && NewPveManager.GetPveData($"{id}") is { } level && Has(level)).Order();

    public override LevelTrial Start(int id, int seed, LevelPlayer player) =>
        LevelFight.Of(LevelPlan.HeroFor(NewPveManager.GetPveData($"{id}")!, player), id, seed);

    protected virtual bool Has(NewPveData level) => level.monsterDatas.Count > 0;
}
