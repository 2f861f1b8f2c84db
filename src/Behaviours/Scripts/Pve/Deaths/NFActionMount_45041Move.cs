using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Lets an ice spike grow out of the ground, which hides what is below it.</summary>
[Needs(Rise)]
public sealed class NFActionMount_45041Move : StageEnemyScript
{
    /// <summary>The seconds that it takes.</summary>
    const string Rise = "冲击时间";

    Transform picture = null!;
    Vector3 fullScale;

    protected override void Wake()
    {
        base.Wake();
        picture = Object.FindBelow<SpriteVisual>(inactiveToo: true)!.Transform;
        fullScale = picture.LocalScale;
    }

    protected override void Begin() => Act(Grow());

    IEnumerator Grow()
    {
        var size = unit.nfCollider.colls[0].Bounds.Size;
        var target = Place;
        var start = target + new Vector3(size.X / 2, -size.Y, 0);
        var seconds = Need<float>(Rise);
        for (var elapsed = 0f; elapsed < seconds; elapsed += Time.Delta)
        {
            var share = elapsed / seconds;
            Place = Vector3.Lerp(start, target, share);
            Show(share, size.Y);
            yield return null;
        }
        Place = target;
        Show(1, size.Y);
    }

    /// <summary>Its foot stays on the ground while the unit itself still comes up.</summary>
    void Show(float share, float height)
    {
        picture.LocalScale = fullScale.SetY(share * fullScale.Y);
        picture.SetLocalPosY((1 - share) * height);
    }
}
