using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Enlarges the area and its picture by how long the skill was charged.</summary>
[Needs("最大蓄力时间", "蓄力时间", "最大变大倍率")]
public sealed class NFActionMount_60024Control : UnitScript
{
    public Transform particalTrans = null!;

    BoxShape box = null!;
    Vector2 defaultSize;
    Vector3 defaultScale;

    protected override void Wake()
    {
        box = Get<BoxShape>()!;
        defaultSize = box.Size;
        defaultScale = particalTrans.LocalScale;
    }

    protected override void Begin() => Run(ChangeRangeTask());

    protected override void End()
    {
        if (box.IsLive() && particalTrans.IsLive()) Enlarge(1);
    }

    IEnumerator ChangeRangeTask()
    {
        // The skill's tree hands over the charge time after it has created the unit.
        yield return null;
        var longest = Need<float>("最大蓄力时间");
        var share = longest > 0 ? MathF.Min(Need<float>("蓄力时间") / longest, 1) : 1;
        Enlarge(float.Lerp(1, Need<float>("最大变大倍率"), share));
    }

    void Enlarge(float factor)
    {
        box.Size = defaultSize * factor;
        particalTrans.LocalScale = defaultScale * factor;
    }
}
