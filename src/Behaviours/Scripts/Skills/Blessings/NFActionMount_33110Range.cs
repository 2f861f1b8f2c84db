using System.Numerics;

namespace Keepfall.Game;

/// <summary>The tide: after a wait it has its trees search ("检索"), and on "加血" shares one heal among the units that they found.</summary>
[Needs("等待时间")]
public sealed class NFActionMount_33110Range : UnitScript<NFRangeItem>
{
    protected override void Begin() => After(Need<float>("等待时间"), () => unit.NoticeToTreeEvent("检索", null));

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "加血" || !Life.Alive || Need<List<NFUnitInfo>>(tree, "数据") is not { } found) return;
        var share = Need<float>(tree, "回复总血量") / found.Count;
        var effect = EffectNamed("addHP");
        foreach (var record in found)
        {
            if (NFUnitInfoTools.CheckNoneOrDes(record) || record.unit is not NFHarmableUnit target) continue;
            target.Harm(NFHarmEvent.Create(unit.quality, unit.lv, null, -share, unit.GetInfo()!, record, allshowNum: true));
            if (!effect.IsNullOrEmpty()) EffectManager.current?.CreateEffectNoRet(effect, record.heartPosition, Quaternion.Identity);
        }
    }
}
