using System.Collections;
using System.Numerics;
using static Keepfall.Game.CastleCoreController;

namespace Keepfall.Game;

/// <summary>
/// Throws bombs onto the other roads, sends for puppets, gives them up, and stops time, one thing after the other. The other file has the stopped time.
/// </summary>
[Needs("傀儡炸弹释放间隔", "傀儡炸弹释放数量", "湮灭傀儡释放间隔", "献祭间隔时间", "献祭需求祭品数量")]
public sealed partial class PuppetMaster : PostHolder
{
    const string Sacrificed = "献祭", Offering = "可被献祭";

    /// <summary>Seconds from a throw to the next deed, and from a gesture to what it does.</summary>
    const float ThrowTime = 1.5f, GestureTime = .5f;

    /// <summary>How widely the bombs lie on one road, and on each of two; and how far behind him their middle is.</summary>
    const float WideSpread = 6, NarrowSpread = 4, Behind = 2;

    /// <summary>Where the puppets come from, and how far from the road's middle they walk.</summary>
    const float PuppetX = 28.3f, PuppetSpread = 1.5f, QuickLerp = .1f;

    /// <summary>He waves after every so many puppets, up to the last number.</summary>
    const int PuppetsOfWave = 3, LastWave = 14;

    protected override StartZAttribute? StartZ => new(0, 1);

    protected override void Appear()
    {
        base.Appear();
        Animator.Set("Deformation", 1);
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        base.Notice(name, tree);
        switch (name)
        {
            case "ShotBoomOver" when tree.GetP<NFUnitInfo>("创建单位") is { destroyed: false, unit: NFArrow bomb }:
                bomb.Get<WindUpBomb>()?.FlyApart(unit.heart!.Position.Z);
                break;
            case "PuppetSoldierReady":
                tree.SetP("目标位置", tree.GetP<Hashtable>("同步数据")!.GetVal("targetPos", Vector3.Zero));
                break;
            case "PuppetSoldierCreated":
                SendOff(tree);
                break;
            case "PuppetSoldierOver":
                IsActing = false;
                Run(Sacrifice());
                break;
        }
    }

    protected override void TakePost()
    {
        RunSkill(TakeTurns("傀儡炸弹释放间隔", ThrowBombs));
        RunSkill(TakeTurns("湮灭傀儡释放间隔", SendForPuppets));
        RunSkill(TakeTurns("时间杀戮释放间隔", TimeKill));
    }

    /// <summary>Offsets with equal gaps.</summary>
    static IEnumerable<float> Offsets(float width, int count)
    {
        for (var i = 0; i < count; i++) yield return width / count * (i - count / 2 + .5f);
    }

    IEnumerator ThrowBombs()
    {
        Animator.Fire("Skill4");
        unit.NoticeToTreeEvent("ShotBoom", LandingPoints(Need<int>("傀儡炸弹释放数量")));
        yield return QelWaitTime.Wait(ThrowTime);
        IsActing = false;
    }

    /// <summary>From the middle road he throws onto both others, from those onto the middle one.</summary>
    List<Vector3> LandingPoints(int count)
    {
        var x = unit.heart!.Position.X + Behind;
        return Road switch
        {
            RoadType.中路 => [.. from offset in Offsets(NarrowSpread, count / 2) from road in (RoadType[])[RoadType.下路, RoadType.上路] select Point(offset, road)],
            null => [],
            _ => [.. from offset in Offsets(WideSpread, count) select Point(offset, RoadType.中路)],
        };

        Vector3 Point(float offset, RoadType road) => new(x + offset, RoadY(road) - Rng.Range(0, 2), 0);
    }

    /// <summary>He is busy until his tree says that all have come.</summary>
    IEnumerator SendForPuppets()
    {
        Animator.Fire("Skill4");
        unit.NoticeToTreeEvent("CreatePuppetSoldier", new Hashtable
        {
            ["roadType"] = Road ?? RoadType.下路, ["targetPos"] = unit.heart!.Position with { X = PuppetX },
        });
        yield break;
    }

    void SendOff(NFActionTree tree)
    {
        var number = tree.GetP<int>("下标") + 1;
        if (number <= LastWave && number % PuppetsOfWave == 0) After(Need<float>(tree, "每波间隔") - GestureTime, () => Animator.Fire("Skill4"));
        if (tree.GetP<NFUnitInfo>("创建单位") is not { destroyed: false, unit: NFServant puppet }) return;
        Roads.AddEnemy(puppet, (int)tree.GetP<Hashtable>("同步数据")!.GetVal("roadType", RoadType.下路));
        puppet.CreateOrSetP<NFCL_CustomFloat, float>(SERVANT_UNIT_YOFFSET, Rng.Range(-PuppetSpread, PuppetSpread));
        puppet.CreateOrSetP<NFCL_CustomFloat, float>(SERVANT_UNIT_YMOVE_LERP, QuickLerp);
    }

    /// <summary>Gives up all who can be, if there are enough of them.</summary>
    IEnumerator Sacrifice()
    {
        yield return QelWaitTime.Wait(Need<float>("献祭间隔时间"));
        var offerings = unit.team!.servants.Where(static puppet => puppet.tags!.HasTag(Offering)).ToList();
        if (offerings.Count < Need<int>("献祭需求祭品数量")) yield break;
        Animator.Fire("Skill6");
        yield return QelWaitTime.Wait(GestureTime);
        foreach (var puppet in offerings)
            if (puppet.Active) puppet.CreateOrSetP<NFCL_CustomBool, bool>(Sacrificed, true);
    }
}
