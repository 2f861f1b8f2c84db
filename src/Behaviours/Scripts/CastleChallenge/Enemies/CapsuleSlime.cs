using System.Collections;
using static Keepfall.Game.CastleCoreController;

namespace Keepfall.Game;

/// <summary>A machine that sends monsters in capsules down its own and the next roads, as long as it lives.</summary>
[Needs("每次生成间隔时间")]
public sealed class CapsuleSlime : AnimatedWalker
{
    /// <summary>The share of the way to their road's height that its monsters cover in a step.</summary>
    const float QuickLerp = .1f;

    QelRoutine? attackTask;

    protected override StartZAttribute? StartZ => new(5, 1.5f);

    /// <summary>Nobody sends for others from where he can't be seen.</summary>
    bool CanAttack => unit.GetDefP(SERVANT_STATE, RoadState.None) == RoadState.Attacking
        || NFCamera.current?.cameraRange.Contains(unit.Transform.Position.XY()) == true;

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "Init") Run(ref attackTask, AttackTask(tree));
        else if (name == "CreateOver") SendOff(tree);
    }

    /// <summary>Its own road comes first.</summary>
    static List<int> RoadsFrom(RoadType road) => road switch { RoadType.中路 => [1, 2, 0], _ => [(int)road, 1] };

    IEnumerator AttackTask(NFActionTree tree)
    {
        var interval = Need<float>(tree, "每次生成间隔时间");
        var elapsed = interval;
        while (true)
        {
            if (CanAttack) elapsed += QelFixedUpdateManager.deltaTime;
            if (elapsed > interval)
            {
                elapsed = 0;
                if (Road is { } road) Order(tree, RoadsFrom(road));
            }
            yield return null;
        }
    }

    void Order(NFActionTree tree, List<int> roads)
    {
        tree.SetP("本次生成数量", roads.Count);
        tree.SetP("当前位置", unit.GetInfo()!.attPos.SetZ(0));
        tree.SetP("本次生成路径集合", roads);
        unit.NoticeToTreeEvent("SyncAttack", null);
        Animator.Fire("attack");
    }

    /// <summary>Puts the monsters that the tree has made on their roads.</summary>
    void SendOff(NFActionTree tree)
    {
        var (roads, made) = (tree.GetP<List<int>>("同步生成路径集合")!, tree.GetP<List<NFUnitInfo>>("创建单位集合")!);
        foreach (var (record, road) in made.Zip(roads))
        {
            if (NFUnitInfoTools.CheckNoneOrDes(record) || record.unit is not NFServant monster) continue;
            Roads.AddEnemy(monster, road);
            Links.Play(EffectNamed("open"), monster.heart!.Position);
            monster.CreateOrSetP<NFCL_CustomFloat, float>(SERVANT_UNIT_YMOVE_LERP, QuickLerp);
        }
    }
}
