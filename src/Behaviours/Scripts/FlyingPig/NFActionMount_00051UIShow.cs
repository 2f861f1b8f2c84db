namespace Keepfall.Game;

/// <summary>Announces on the fight screen the pig that the chest's tree is about to release.</summary>
[Needs("即将生成", "飞猪ID")]
public sealed class NFActionMount_00051UIShow : UnitScript<NFRangeItem>
{
    const int CountdownSeconds = 5;

    protected override void Begin() => EachStep(Announce);

    void Announce()
    {
        if (!Need<bool>("即将生成")) return;
        unit.SetP("即将生成", false);
        GameWidget.instance.Live()?.FightPigShow(GamePara.nfservant[Need<string>("飞猪ID") ?? ""].GetVal("name", ""), CountdownSeconds);
    }
}
