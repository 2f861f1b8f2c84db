namespace Keepfall.Engine;

/// <summary>Turns the head of a skeleton up and down after the pointer.</summary>
public sealed class LookAtPointer : Component
{
    SkeletonBone? head;

    public Skeleton? Skeleton { get; set; }

    public string Bone { get; set; } = "head";

    /// <summary>How far it turns, in degrees.</summary>
    public float Most { get; set; } = 10;

    /// <summary>The share of the way that it turns in a tenth of a second.</summary>
    public float Haste { get; set; } = .35f;

    protected override void OnFrame()
    {
        var skeleton = Skeleton ??= Object.FindBelow<Skeleton>();
        if (skeleton is null || (Object.FindAbove<Canvas>()?.Camera ?? Camera.Main) is not { } camera) return;
        head ??= skeleton.Bone(Bone);
        if (head is null || !camera.ScreenToLocal(skeleton.Transform, Pointer.Position, out var seen)) return;

        // It can't turn round: what lies behind it is looked at as if it lay in front.
        var way = seen - head.Place.Translation;
        var wanted = Math.Clamp(MathF.Atan2(way.Y, MathF.Abs(way.X)) * (180 / MathF.PI), -Most, Most);
        head.Turn += (wanted - head.Turn) * (1 - MathF.Pow(1 - Haste, Time.Delta * 10));
    }
}
