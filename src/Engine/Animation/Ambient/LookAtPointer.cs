using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Turns a skeleton's head toward the pointer: up and down for a side view, in all directions for a front view.</summary>
public sealed class LookAtPointer : Component
{
    /// <summary>Pointer distance at which a front-view head turns half of its range.</summary>
    const float Near = 250;

    SkeletonBone? head;
    SkeletonBone? face;

    public Skeleton? Skeleton { get; set; }

    public string Bone { get; set; } = "head";

    /// <summary>For a front view: the bone of eyes and mouth, which shifts toward the pointer. Empty for a side view.</summary>
    public string Face { get; set; } = "";

    public Vector2 FaceReach { get; set; } = new(7, 5);

    /// <summary>Maximum turn, in degrees.</summary>
    public float Most { get; set; } = 10;

    /// <summary>The share of the remaining way that the head turns in a tenth of a second.</summary>
    public float Haste { get; set; } = .35f;

    protected override void OnFrame()
    {
        var skeleton = Skeleton ??= Object.FindBelow<Skeleton>();
        if (skeleton is null || (Object.FindAbove<Canvas>()?.Camera ?? Camera.Main) is not { } camera) return;
        head ??= skeleton.Bone(Bone);
        face ??= skeleton.Bone(Face);
        if (head is null || !camera.ScreenToLocal(skeleton.Transform, Pointer.Position, out var seen)) return;

        var way = seen - head.Place.Translation;
        var step = 1 - MathF.Pow(1 - Haste, Time.Delta * 10);
        if (face is null)
        {
            // The head can't turn round, so mirror a pointer behind it to the front.
            var wanted = Math.Clamp(MathF.Atan2(way.Y, MathF.Abs(way.X)) * (180 / MathF.PI), -Most, Most);
            head.Turn += (wanted - head.Turn) * step;
            return;
        }
        var look = way / (way.Length() + Near);
        face.Shift += (look * FaceReach - face.Shift) * step;
        head.Turn += (-look.X * Most - head.Turn) * step;
    }
}
