using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// Drops areas near the opposing hero, each after a warning: one on "shot", several on "shotList". A drop that has begun runs on the fight and
/// outlives this unit.
/// </summary>
[Needs("创建范围物体的预设体", "提示时间", "发射下标", "发射高度", "发射数量", "发射高度集合", "发射偏移集合", "发射延迟集合", "time")]
public sealed class NFActionMount_80002Creator : UnitScript<NFRangeItem>
{
    /// <summary>How far below its area a warning is placed, and how far a volley is shifted towards the caster.</summary>
    const float WarningDepth = 12, VolleyShift = 2;

    static float Step => QelFixedUpdateManager.deltaTime;

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name is not ("shot" or "shotList")) return;
        var x = Need<List<NFUnitInfo>>(tree, "检索集合") is [var found, ..] ? found.position.X : unit.team!.other!.rolePosition.X;
        var (ids, first) = (Need<List<int>>(tree, "ID组")!, Need<int>("发射下标"));
        if (name == "shot")
        {
            NFFight.current?.StartQelTask(ShotTask(tree, ids[first], new(x, Need<float>("发射高度"), 0), 0));
            return;
        }
        x += unit.team!.type == TeamType.Left ? -VolleyShift : VolleyShift;
        var (heights, offsets, delays) = (Need<List<float>>("发射高度集合")!, Need<List<float>>("发射偏移集合")!, Need<List<float>>("发射延迟集合")!);
        for (var i = 0; i < Need<int>("发射数量"); i++)
            NFFight.current?.StartQelTask(ShotTask(tree, ids[first + i], new(x + offsets[i], heights[i], 0), delays[i]));
    }

    IEnumerator ShotTask(NFActionTree tree, int id, Vector3 shotPos, float shotWaitTime)
    {
        // Read before the first wait: the unit may be gone after it.
        var maker = new LateMaker(tree, Need<byte>(tree, "客户端ID"));
        var (template, warningName) = (Need<string>("创建范围物体的预设体")!, EffectNamed("ready"));
        var (tipTime, lifeTime) = (Need<float>("提示时间"), Need<float>("time"));

        for (var time = 0f; time < shotWaitTime; time += Step) yield return null;
        var effects = warningName.IsNullOrEmpty() ? null : EffectManager.current;
        var warning = (effects?.CreateEffect(warningName!, shotPos.AddY(-WarningDepth), Quaternion.Identity, suffix: maker.SkinSuffix)).Hold();
        for (var time = 0f; time < tipTime; time += Step) yield return null;
        warning.Value?.MyStop();

        var area = maker.Make(NFUnitType.Rangeitems, template, id, id, new(Position: shotPos)).Hold();
        for (var left = lifeTime; left > 0; left -= Step) yield return null;
        if (area.Value is { } made) made.MyDestroy(NFDestroyEvent.OfItself(made));
    }
}
