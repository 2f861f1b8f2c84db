using System.Numerics;

namespace Keepfall.Game;

/// <summary>Base of the beast's skills that burn what lies on a line.</summary>
[Needs("攻击角度", "射线飞行速度", "单次伤害", "射线最大飞行距离")]
public abstract class BossLine : UnitScript<NFRangeItem>
{
    readonly Hit[] hits = new Hit[20];

    /// <summary>Its length grows along x.</summary>
    public SceneObject effectTrans = null!;

    protected Vector3 Start, Tip;

    /// <summary>A unit vector.</summary>
    protected Vector3 Direction;

    /// <summary>Degrees, from the left against the clock.</summary>
    protected float AttackAngle => Need<float>("攻击角度");

    protected float Length => Vector3.Distance(Start, Tip);

    protected void Aim(Vector3 start)
    {
        Start = Tip = start;
        Direction = (-Vector3.UnitX).Rotate(AttackAngle, Vector3.UnitZ);
        effectTrans.Transform.Position = start;
        effectTrans.Transform.Right = Direction;
    }

    protected void Grow()
    {
        if (Length < Need<float>("射线最大飞行距离")) Tip += Direction * Need<float>("射线飞行速度") * QelFixedUpdateManager.deltaTime;
    }

    /// <summary>What lies on the line, nearest first.</summary>
    protected IEnumerable<(NFHarmableUnit Unit, Vector2 Point)> Touched(Vector2 size, int most)
    {
        var way = (Tip - Start).XY();
        var count = Contacts.CastBox(Start.XY(), size, 0, way, way.Length(), unit.nfCollider.filter, hits.AsSpan(0, most));
        for (var i = 0; i < count; i++)
            if (NFCollider.CollToNFColl.GetValueOrDefault(hits[i].Shape) is { Active: true, unit: NFHarmableUnit target } && IsNFColliderLegal(target))
                yield return (target, hits[i].Point);
    }

    /// <summary>Damages what lies on the line.</summary>
    protected void Burn(Vector2 size, int most)
    {
        foreach (var (target, _) in Touched(size, most).ToArray()) Harm(target, Need<float>("单次伤害") * NFActionMount_00048Control.damageAdd);
    }

    static bool IsNFColliderLegal(NFHarmableUnit target) => target.team?.type != TeamType.Right && target.tags?.HasTag("城堡插件") != true;
}
