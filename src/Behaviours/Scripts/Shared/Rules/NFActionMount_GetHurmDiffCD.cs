namespace Keepfall.Game;

/// <summary>Every hit that the unit takes, dodged or not, brings one skill closer to ready.</summary>
public sealed class NFActionMount_GetHurmDiffCD : SkillCooldownScript<NFHarmableUnit>
{
    /// <summary>Seconds for each percent of full health.</summary>
    float cdDiffTime;

    protected override Action Listen(string[] para)
    {
        cdDiffTime = Number(para[0]);
        return While(unit, () => unit.OnHarm += OnHarm, () => unit.OnHarm -= OnHarm);
    }

    void OnHarm(NFHarmEvent harm)
    {
        if (harm.value > 0) nFSkillInfo.nowCdTime -= cdDiffTime * (harm.value / unit.maxHp * 100);
    }
}
