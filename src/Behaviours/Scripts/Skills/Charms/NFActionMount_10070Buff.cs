using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>Raises the attack of all that the buff's hero and his units create from now on.</summary>
[Needs(Bonus)]
public sealed class NFActionMount_10070Buff : UnitScript<NFBuff>
{
    const string Bonus = "增加伤害比率";

    protected override void Begin()
    {
        if (unit.addToUnitInfo is not { unit: NFRole hero } record) return;
        While(hero, () => record.OnBaseCreateUnit += Role_BaseCreateUnit, () => record.OnBaseCreateUnit -= Role_BaseCreateUnit);
    }

    void Role_BaseCreateUnit(NFCreateUnitEvent made) => made.createUnit?.unit.Live()?.AddPRateAdd(ATTACK, Need<float>(Bonus));
}
