using System.Collections;
using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>A spinning ring with a holder for each arrow. It lends free arrows to its trees, and says "Destroy" when all are gone.</summary>
[Needs("数量", "箭矢集合", "分散距离", "旋转速度", Ready)]
public sealed class NFActionMount_Range32080 : UnitScript<NFRangeItem>
{
    const string Ready = "初始化完成";

    /// <summary>The ring's centre; the holders are its children.</summary>
    public Transform rotateTrans = null!;

    /// <summary>1 anticlockwise, -1 clockwise: at the top it turns towards the enemy.</summary>
    int Turn => unit.team?.type == TeamType.Left ? -1 : 1;

    protected override void Begin() => Run(WaitCreateArrowAndRotate());

    protected override void Notice(string name, NFActionTree tree)
    {
        if (!Life.Alive || !Need<bool>(Ready)) return;
        if (name == "CheckArrow")
        {
            var free = Need<List<NFUnitInfo>>("箭矢集合")?.Find(static arrow => IsThere(arrow) && !arrow.unit!.GetP<bool>("使用中"));
            free?.unit!.SetP("使用中", true);
            tree.SetP("可用箭矢", free);
        }
        else if (name == "Attack" && Need<NFUnitInfo>(tree, "可用箭矢") is { } lent && IsThere(lent))
        {
            lent.unit!.SetP("攻击目标", Need<NFUnitInfo>(tree, "攻击目标"));
            lent.unit.NoticeEvent("Attack", tree);
        }
    }

    protected override void End() => ClearChild();

    static bool IsThere(NFUnitInfo? arrow) => !NFUnitInfoTools.CheckNoneOrDes(arrow);

    /// <summary>Docked arrows are destroyed as units, so that they return to their pool instead of vanishing with their holder.</summary>
    void ClearChild()
    {
        if (!rotateTrans.IsLive() || !NFFight.current.IsLive()) return;
        foreach (var arrow in rotateTrans.Object.FindAllBelow<NFArrow>())
        {
            arrow.Object.SetParent(NFFight.current.Object, keepWorld: true);
            arrow.MyDestroy(NFDestroyEvent.OfItself(arrow));
        }
        rotateTrans.Object.ClearChildren();
    }

    IEnumerator WaitCreateArrowAndRotate()
    {
        rotateTrans.LocalAngles = default;
        do yield return null;
        while (Need<int>("数量") == 0);
        var nFUnitInfos = Need<List<NFUnitInfo>>("箭矢集合") ?? [];
        var rotateSpeed = Need<float>("旋转速度") * Turn;
        var checkInfos = Place(nFUnitInfos, Need<int>("数量"), Need<int>("分散距离"));
        var inited = false;
        var currentAngle = 0f;
        while (true)
        {
            if (checkInfos.Count > 0) checkInfos.RemoveAll(static arrow => !IsThere(arrow) || arrow.unit!.GetP<bool>(Ready));
            else if (!inited)
            {
                inited = true;
                unit.SetP(Ready, true);
            }
            currentAngle += rotateSpeed * QelFixedUpdateManager.deltaTime;
            rotateTrans.LocalAngles = new(0, 0, currentAngle);
            if (!nFUnitInfos.Exists(IsThere)) break;
            yield return null;
        }
        unit.NoticeToTreeEvent("Destroy", null);
    }

    /// <summary>Returns the arrows that got a holder.</summary>
    List<NFUnitInfo> Place(List<NFUnitInfo> arrows, int count, float radius)
    {
        List<NFUnitInfo> placed = [];
        for (var i = 0; i < count; i++)
        {
            var angle = -Turn * (360 / count) * i;
            var holder = new SceneObject("FollowParent", rotateTrans.Object);
            // Arrows point the way that the ring turns.
            holder.Transform.LocalAngles = new(0, 0, Turn < 0 ? angle : angle + 180);
            holder.Transform.Position = rotateTrans.Position + Vector3.UnitY.Rotate(angle, Vector3.UnitZ) * radius;
            if (arrows.ElementAtOrDefault(i)?.unit.Live() is not { } arrow) continue;
            arrow.Object.SetParent(holder);
            arrow.Transform.Position = rotateTrans.Position;
            arrow.Transform.LocalAngles = new(0, 0, 90 * Turn);
            arrow.SetP("FollowParent", holder.Transform);
            arrow.RemovePConver(IGNOREHARM, true);
            placed.Add(arrows[i]);
        }
        return placed;
    }
}
