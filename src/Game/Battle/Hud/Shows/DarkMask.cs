using System.Numerics;

namespace Keepfall.Game;

/// <summary>What a blinded hero sees: darkness with a clear circle that follows it.</summary>
public sealed class DarkMask : Component
{
    Func<Vector3>? getMaskPos;

    /// <summary>The clear circle; the dark panels are anchored to its edges.</summary>
    public UiRect hole = null!;

    public Image ring = null!;

    /// <summary>Returns an action that removes this mask, unless a later one has replaced it.</summary>
    public Action Begin(Func<Vector3> getPos, float size)
    {
        getMaskPos = getPos;
        Object.Active = true;
        hole.StopTweens();
        hole.SizeDelta = default;
        hole.Tween(Prop.Size, new(size), .5f).With(Ease.BackOut);
        ring.Appear();
        ring.Tween(Prop.Alpha, 0, 1).Repeat();
        ring.Transform.ScaleFrom(1.3f, 1).Repeat();
        return () =>
        {
            if (this.IsLive() && ReferenceEquals(getMaskPos, getPos)) Object.Active = false;
        };
    }

    protected override void OnLateFrame()
    {
        if (GameWidget.Hero.IsLive() && getMaskPos is not null) hole.LocalPosition = hole.World2UILocalPosition(getMaskPos()).WithZ();
    }
}
