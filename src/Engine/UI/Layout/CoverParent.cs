using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Scales its object up until the picture covers the whole parent; for backgrounds at any aspect ratio.</summary>
public sealed class CoverParent : Component
{
    int seen = -1;

    /// <summary>The picture's size at scale 1.</summary>
    public Vector2 Picture { get; set; } = Screen.Reference;

    /// <summary>
    /// The largest scale for the sake of the height, so that a narrow window still shows the width. What it leaves free is <see cref="Rest"/>'s.
    /// </summary>
    public float Most { get; set; } = float.MaxValue;

    /// <summary>Shown where the picture doesn't reach the upper and lower edge.</summary>
    public SceneObject? Rest { get; set; }

    /// <summary>Grows upwards where the picture reaches far enough, so that what lies at the lower edge of the screen stays in view.</summary>
    public bool KeepsBottom { get; set; }

    protected override void OnLateFrame()
    {
        if (Transform.Parent is not UiRect parent || parent.SizeVersion == seen) return;
        seen = parent.SizeVersion;
        var grow = parent.Size / Picture;
        var scale = MathF.Max(1, MathF.Max(grow.X, MathF.Min(grow.Y, Most)));
        Transform.LocalScale = new(scale);
        Rest?.Active = scale < grow.Y;
        if (!KeepsBottom) return;
        var spare = Picture.Y * scale - parent.Size.Y;
        Object.Rect.AnchoredPosition = Object.Rect.AnchoredPosition with { Y = MathF.Min(spare, (scale - 1) * Object.Rect.Size.Y) / 2 };
    }
}
