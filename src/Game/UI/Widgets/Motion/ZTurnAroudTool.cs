using System.Numerics;

namespace Keepfall.Game;

/// <summary>A carousel: its children are cards on an ellipse. A swipe or a button turns them by one.</summary>
public sealed class ZTurnAroudTool : Component, IDrag, IEndDrag
{
    const float TurnTime = .4f, Swipe = 10;

    /// <summary>Half the ellipse's width and height.</summary>
    public float A = 200, B = 40;

    /// <summary>The scale of all cards but the front one.</summary>
    public float minScale = .6f;

    /// <summary>Where on the ellipse the front card is, in degrees from the right.</summary>
    public float startAngle = -90;

    /// <summary>The cards in their order; the one in front is in the middle.</summary>
    [RunTime] public UiRect[] items = [];

    int Front => (items.Length - 1) / 2;

    /// <summary>Collects the current children as cards.</summary>
    public void Load()
    {
        items = [.. Object.Children.ToArray().Select(card => card.Rect)];
        Arrange(0);
    }

    public void OnLeftBtnClick() => Turn(1);

    public void RightBtnClick() => Turn(^1);

    public void OnDrag(PointerEvent e) { }

    public void OnEndDrag(PointerEvent e)
    {
        if (e.Camera is not { } camera) return;
        if (!camera.ScreenToLocal(Transform, e.PressPosition, out var from) || !camera.ScreenToLocal(Transform, e.Position, out var to)) return;
        if (to.X - from.X >= Swipe) RightBtnClick();
        else if (to.X - from.X <= -Swipe) OnLeftBtnClick();
    }

    protected override void OnStart() => Load();

    /// <param name="first">The card that becomes the first.</param>
    void Turn(Index first)
    {
        if (items.Length == 0) return;
        items = [.. items[first..], .. items[..first]];
        Arrange(TurnTime);
    }

    void Arrange(float seconds)
    {
        for (var i = 0; i < items.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(startAngle + 360f / items.Length * (i - Front)));
            // Cards nearer the front are drawn later.
            var depth = Math.Min(i, items.Length - 1 - i);
            var (place, scale) = (new Vector3(A * cos, B * sin, 0), new Vector3(depth == Front ? 1 : minScale));
            items[i].Object.Index = depth;
            items[i].StopTweens();
            if (seconds == 0) (items[i].LocalPosition, items[i].LocalScale) = (place, scale);
            else
            {
                items[i].Tween(Prop.LocalPosition, place, seconds);
                items[i].Tween(Prop.Scale, scale, seconds);
            }
        }
    }
}
