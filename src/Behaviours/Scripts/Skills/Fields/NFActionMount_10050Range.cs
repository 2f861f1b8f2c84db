namespace Keepfall.Game;

/// <summary>Holds the honey's timer at 0 on the units of "进入单位集合", so that it only runs out once they have left.</summary>
[Needs(Inside)]
public sealed class NFActionMount_10050Range : UnitScript<NFRangeItem>
{
    const string Inside = "进入单位集合", Honey = "BF_10050";

    protected override void Begin() => EachStep(MainTask);

    void MainTask()
    {
        if (Need<List<NFUnitInfo>>(Inside) is not { } targets) return;
        foreach (var target in targets)
            foreach (var buff in target.nowBuffs)
                if (buff is { destroyed: false, templateId: Honey }) buff.unit.Live()?.SetP("持续时间", 0f);
    }
}
