using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// A buff on a projectile whose trees create units at its state points, such as embers or copies. At "init" it writes their ids, positions and
/// sizes for the trees; when it ends, it writes how.
/// </summary>
[Needs("长度", "ID组", "创建位置集合", "创建大小集合", "销毁结果")]
public abstract class ArrowSpawnBuff : UnitScript<NFBuff>
{
    /// <summary>Values of "销毁结果": the buff ended by itself, or the projectile got the opposite element.</summary>
    const int BurntOut = 1, PutOut = 2;

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "init") return;
        var arrow = unit.addToUnitInfo as NFArrowInfo;
        var points = arrow is null ? null : unit.GetDefP<List<Transform>>("transes", null);
        unit.SetP<List<int>>("ID组", [.. Enumerable.Range(0, arrow is null ? 0 : Need<int>("长度")).Select(static _ => NFUnit.GetID())]);
        unit.SetP<List<Vector3>>("创建位置集合", [.. arrow?.StateEffectVecs ?? []]);
        unit.SetP("创建大小集合", points?.ConvertAll(static point => point.LocalScale) ?? []);
    }

    protected override void Die(NFDestroyEvent? e) => unit.SetP("销毁结果", e?.tags.HasTag("ChangeArrowType") == true ? PutOut : BurntOut);
}
