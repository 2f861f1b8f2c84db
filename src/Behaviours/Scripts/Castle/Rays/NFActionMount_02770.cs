using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The rooster's bolt: harmless on its way, it jumps from its target to the units near it, once a shot.</summary>
[Needs("最大链接数", "伤害衰减比率", "闪电检索距离", "城堡核心战检测范围")]
public sealed class NFActionMount_02770 : LockingRayTurret
{
    const float JumpTime = .1f;

    bool canAttack;

    protected override string LockTag => "闪电射线锁定";

    protected override void OnShot(NFActionTree tree)
    {
        canAttack = true;
        base.OnShot(tree);
    }

    protected override void InitCurrentShot() { }

    protected override bool Touch(NFUnit met)
    {
        if (met != checkTargetUnit || met.tags?.HasTag("棱镜") == true) return false;
        if (canAttack) NFFight.current?.StartQelTask(HarmTask(Chain(met)));
        canAttack = false;
        return true;
    }

    List<NFUnitInfo> Chain(NFUnit first)
    {
        List<NFUnit> chain = [first];
        for (var left = Need<int>("最大链接数"); left > 0; left--)
        {
            var from = chain[^1].heart!.Position;
            var next = Around(from, Need<float>("闪电检索距离"))
                .Where(near => near is NFHarmableUnit and not (NFStage or NFArrow) && !HasEscaped(near) && !chain.Contains(near))
                .MinBy(near => Vector2.Distance(from.XY(), near.heart!.Position.XY()));
            if (next is null) break;
            chain.Add(next);
        }
        return chain.ConvertAll(link => link.GetInfo()!);
    }

    /// <summary>Runs on the fight and outlives the turret, so it reads all it needs first.</summary>
    IEnumerator HarmTask(List<NFUnitInfo> chain)
    {
        var source = unit.GetInfo()!;
        var (quality, level) = (unit.quality, unit.lv);
        var tags = unit.tags!.Clone();
        var attack = Damage;
        var loss = Need<float>("伤害衰减比率");
        var (flash, line) = (EffectNamed("LightHit"), EffectNamed("LightLine"));
        var from = chain[0].heartPosition;
        foreach (var (i, link) in chain.Index())
        {
            if (link is { destroyed: false, unit: NFHarmableUnit victim })
                victim.Harm(NFHarmEvent.Create(quality, level, tags.Clone(), attack * MathF.Max(0, 1 - i * loss), source, link));
            var to = link.heartPosition;
            Links.Play(flash, to);
            Span(Links.Play(line, from), from, to);
            from = to;
            yield return QelWaitTime.Wait(JumpTime);
        }
    }

    /// <summary>Lays a line that is drawn one world unit long around its middle between two points. It begins at the later one.</summary>
    static void Span(FightEffect? line, Vector3 from, Vector3 to)
    {
        if (line is null) return;
        line.Transform.Position = ((from + to) / 2).SetZ(0);
        line.Transform.LocalScale = new(2 * Links.TurnTo(line.Transform, from), 1, 1);
    }
}
