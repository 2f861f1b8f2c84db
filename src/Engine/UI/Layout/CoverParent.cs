using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Scales its object up until the picture covers the whole parent; for backgrounds at any aspect ratio.</summary>
public sealed class CoverParent : Component
{
    int seen = -1;

    /// <summary>The picture's size at scale 1.</summary>
    public Vector2 Picture { get; set; } = Screen.Reference;

    /// <summary>Grows upwards where the picture reaches far enough, so that what lies at the lower edge of the screen stays in view.</summary>
    public bool KeepsBottom { get; set; }

    protected override void OnLateFrame()
    {
        if (Transform.Parent is not UiRect parent || parent.SizeVersion == seen) return;
        seen = parent.SizeVersion;
        var grow = parent.Size / Picture;
        var scale = MathF.Max(1, MathF.Max(grow.X, grow.Y));
        Transform.LocalScale = new(scale);
        if (!KeepsBottom) return;
        var spare = Picture.Y * scale - parent.Size.Y;
        Object.Rect.AnchoredPosition = Object.Rect.AnchoredPosition with { Y = MathF.Min(spare, (scale - 1) * Object.Rect.Size.Y) / 2 };
    }
}
