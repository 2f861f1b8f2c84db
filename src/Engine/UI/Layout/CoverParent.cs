using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Scales its object up until the picture covers the whole parent; for backgrounds at any aspect ratio.</summary>
public sealed class CoverParent : Component
{
    int seen = -1;

    /// <summary>The picture's size at scale 1.</summary>
    public Vector2 Picture { get; set; } = Screen.Reference;

    protected override void OnLateFrame()
    {
        if (Transform.Parent is not UiRect parent || parent.SizeVersion == seen) return;
        seen = parent.SizeVersion;
        var grow = parent.Size / Picture;
        Transform.LocalScale = new(MathF.Max(1, MathF.Max(grow.X, grow.Y)));
    }
}
