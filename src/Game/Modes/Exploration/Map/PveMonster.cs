namespace Keepfall.Game;

/// <summary>A monster of the map. It stands for a whole fight.</summary>
public sealed class PveMonster : PveFind
{
    /// <summary>The fight's row of "pve_guanka_conf".</summary>
    public string pveId = "";

    public int level, recommendLevel;

    public override void CloneFrom(PvePosBase target)
    {
        base.CloneFrom(target);
        if (target is PveMonster monster) (pveId, level, recommendLevel) = (monster.pveId, monster.level, monster.recommendLevel);
    }

    public override string ToString() =>
        $"{base.ToString()}\npveId:{pveId}\ncostTiLi:{costTiLi}\nprize:{prize}\ngodId:{godId}\n"
        + $"level:{level}\nrecommendLevel:{recommendLevel}\nflushTime:{flushTime}\ngodRate:{godRate}";
}
