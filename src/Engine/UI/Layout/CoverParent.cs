using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Grows its object, whatever is on it included, until a picture covers the whole parent: for backgrounds behind screens of any shape.</summary>
public sealed class CoverParent : Component
{
    int seen = -1;

    /// <summary>How large the picture is before it grows.</summary>
    public Vector2 Picture { get; set; } = Screen.Reference;

    protected override void OnLateFrame()
    {
        if (Transform.Parent is not UiRect parent || parent.SizeVersion == seen) return;
        seen = parent.SizeVersion;
        var grow = parent.Size / Picture;
        Transform.LocalScale = new(MathF.Max(1, MathF.Max(grow.X, grow.Y)));
    }
}
