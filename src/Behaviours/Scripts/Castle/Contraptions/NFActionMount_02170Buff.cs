/*
 * Speeds up its carrier in two independent ways. Begin starts a loop that keeps adding to the
 * "加速发射" of a host tagged "城堡插件". The notice "init" raises the speed and attack of the tree's
 * "挂载单位" and hands the same rates to the shots created later; boosting keeps a repeated notice
 * from adding them twice.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// The war drum's buff on a weapon. It shortens the wait between shots; from the notice "init" on, the weapon and its shots are also faster
/// and stronger.
/// </summary>
public sealed class NFActionMount_02170Buff : UnitScript<NFBuff>
{
    const string Haste = "加速发射";

    bool boosting;

    protected override void Begin()
    {
        boosting = false;
        After(0, ReplaceOlder);
        if (unit.addToUnitInfo is { } host && host.tags?.HasTag("城堡插件") == true) Run(Hasten(host));
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "init" || boosting || Need<NFUnitInfo>(tree, "挂载单位") is not { unit: { } weapon } record) return;
        boosting = true;
        var (speed, attack) = (Need<float>(tree, "速度提升"), Need<float>(tree, "攻击提升"));
        Raise(weapon, NFUnit.StatusType.SPEEDRATE, speed);
        Raise(weapon, NFUnit.StatusType.ATTACK, attack);
        While(weapon, () => record.OnCreatorCreateUnit += Created, () => record.OnCreatorCreateUnit -= Created);

        // Shots keep the bonus when the buff ends.
        void Created(NFCreateUnitEvent made)
        {
            if (made.createUnit?.unit is not { } shot) return;
            shot.AddPRateAdd(NFUnit.StatusType.SPEEDRATE, speed);
            shot.AddPRateAdd(NFUnit.StatusType.ATTACK, attack);
            Links.Mark(shot, EffectNamed("buff"));
        }
    }

    void ReplaceOlder()
    {
        var own = unit.GetInfo()!;
        var beats = unit.addToUnitInfo?.nowBuffs ?? [];
        // Stops at this buff, so only those listed before it go: with A1, B, A2, A3 of templates A
        // and B, A2 destroys A1 alone. ToList takes a copy first, because destroying a buff may
        // change the list being read.
        foreach (var older in beats.TakeWhile(beat => beat != own).Where(beat => beat.templateId == own.templateId).ToList())
            older.unit?.MyDestroy(NFDestroyEvent.Create(NFTag.Create("DestroySelf"), own, older));
    }

    IEnumerator Hasten(NFUnitInfo host)
    {
        var addTime = unit.GetDefP("组件每秒启动加速", 0f);
        while (true)
        {
            yield return QelWaitTime.Wait(1);
            // Adds to whatever is left of the value, starting from 0: at .5 a second, an untouched
            // value reaches 1.5 after three rounds.
            host.unit?.CreateOrSetP<NFCL_CustomFloat, float>(Haste, host.unit.GetDefP(Haste, 0f, noSec: true) + addTime);
        }
    }
}
