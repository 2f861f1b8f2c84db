using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// The war drum: makes the servants of the player's hero tougher, and tells its trees of each. The buff that its trees give him brings energy
/// while the drum stands.
/// </summary>
[Needs(Found, IsFound)]
public sealed class PVERange49070_0Action : UnitScript<NFRangeItem>
{
    const string Found = "目标单位", IsFound = "找到目标单位", PowerBuff = "BF_49070", ExtraEnergy = "额外能量";

    /// <summary>The "servanttype" of skills that call servants.</summary>
    const int Calling = 2;

    public float hpRate = 1.5f;

    protected override void Begin()
    {
        if (NFController.current?.role is not { } hero || hero.GetInfo() is not { } record) return;
        While(hero, () => record.OnBaseCreateUnit += Strengthen, () => record.OnBaseCreateUnit -= Strengthen);
        Run(FindPowerBuff(record));
    }

    IEnumerator FindPowerBuff(NFUnitInfo hero)
    {
        while (true)
        {
            if (hero.nowBuffs.Find(static buff => buff.templateId == PowerBuff)?.unit is { } powerBuff)
            {
                While(powerBuff, () => powerBuff.SetP(ExtraEnergy, 1f), () =>
                {
                    if (powerBuff.Active) powerBuff.SetP(ExtraEnergy, 0f);
                });
                yield break;
            }
            yield return null;
        }
    }

    void Strengthen(NFCreateUnitEvent creation)
    {
        if (creation.createUnit?.unit is not { } made || made is not (NFServant or NFRangeItem)) return;
        var skill = GamePara.GetSkillConfig(made.info.GetVal("depend", 0), canNull: true);
        if (skill?.GetVal("servanttype", 0) != Calling) return;
        if (made is NFServant servant) servant.SetHealth(servant.maxHp * hpRate);
        unit.SetP(Found, made.GetInfo());
        unit.SetP(IsFound, true);
    }
}
