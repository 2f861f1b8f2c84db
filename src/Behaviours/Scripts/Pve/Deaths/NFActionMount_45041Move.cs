using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Lets an ice spike rise out of the ground, which hides what is still below it.</summary>
[Needs(Rise)]
public sealed class NFActionMount_45041Move : StageEnemyScript
{
    /// <summary>The seconds that it takes.</summary>
    const string Rise = "冲击时间";

    SpriteVisual picture = null!;
    Vector3 fullScale;

    protected override void Wake()
    {
        base.Wake();
        picture = Object.FindBelow<SpriteVisual>(inactiveToo: true)!;
        fullScale = picture.Transform.LocalScale;
    }

    protected override void Begin() => Act(Rising());

    IEnumerator Rising()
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

    /// <summary>Cuts the picture off at the ground while the unit itself still comes up.</summary>
    /// <param name="share">How much of it is out, from the top.</param>
    void Show(float share, float height)
    {
        picture.Repeats = new(1, share);
        picture.Offset = new(0, 1 - share);
        picture.Transform.LocalScale = fullScale.SetY(share * fullScale.Y);
        picture.Transform.SetLocalPosY((1 - share) * height);
    }
}
