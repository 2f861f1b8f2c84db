using System.Numerics;

namespace Keepfall.Game;

/// <summary>A growing ring that also asks its trees for an energy ball where it destroys something, up to "最大数量" of them.</summary>
[Needs("最大数量", Place, Wanted)]
public sealed class NFActionMount_10150Range : NFActionMount_10110Range
{
    const string Place = "能量球位置", Wanted = "生成";

    /// <summary>The trees take one request at a time, and a volley breaks within one step.</summary>
    readonly Queue<Vector3> waiting = [];

    int curCount;

    protected override void Begin()
    {
        base.Begin();
        curCount = 0;
        waiting.Clear();
        EachStep(CreatEnergeBall);
    }

    protected override void SetHarm(NFHarmableUnit target, float attack)
    {
        if (attack >= target.hp && curCount < Need<int>("最大数量"))
        {
            curCount++;
            waiting.Enqueue(target.Transform.Position);
            CreatEnergeBall();
        }
        base.SetHarm(target, attack);
    }

    void CreatEnergeBall()
    {
        if (Need<bool>(Wanted) || !waiting.TryDequeue(out var place)) return;
        unit.SetP(Place, place);
        unit.SetP(Wanted, true);
    }
}
