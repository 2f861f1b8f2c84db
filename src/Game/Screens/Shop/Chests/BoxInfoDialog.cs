using System.Numerics;

namespace Keepfall.Game;

/// <summary>A tip with what can be in a chest, above or below a point on the screen.</summary>
public sealed class BoxInfoDialog : Component
{
    const float WaitsForShift = .4f, Gap = 30, Corner = 40;

    /// <summary>Raised with the leftward shift if the tip had to move to fit on the screen. Cleared, like <see cref="onClose"/>, when the tip closes.</summary>
    public static QelEvent<float>? flushEvent;
    public static QelEvent? onClose;

    public Label boxName = null!;
    public BoxContents boxContents = null!;
    public UiRect tip = null!;

    /// <summary>Drawn pointing down.</summary>
    public UiRect pointer = null!;

    bool canClick = true;

    public int boxId { get; private set; }

    /// <param name="extraPrize">Items with their least and most counts that the chest holds besides.</param>
    public void Load(int boxId, Vector3 position, List<(int, int, int)>? extraPrize)
    {
        this.boxId = boxId;
        boxName.Text = GamePara.toolConfig.GetValueOrDefault(boxId).GetVal("name", "宝箱");
        boxContents.Load(boxId, extraPrize);
        tip.FlushSize();
        ShowPosition(Transform.PointFromWorld(position));
    }

    public void Close()
    {
        if (!canClick) return;
        Object.Destroy();
        onClose?.Invoke();
        onClose = null;
        flushEvent = null;
    }

    void ShowPosition(Vector3 point)
    {
        var room = Vector2.Max(Vector2.Zero, (Object.Rect.Size - tip.Size) / 2);
        var reach = tip.Size.Y / 2 + Gap;
        var shift = point.X - Math.Clamp(point.X, -room.X, room.X);
        var side = point.Y + reach > room.Y ? -1 : 1;
        tip.AnchoredPosition = new(point.X - shift, Math.Max(-room.Y, point.Y + side * reach));

        // A listener moves its chest by the shift, so that the middle of the tip points at it.
        var farthest = tip.Size.X / 2 - Corner;
        pointer.LocalPosition = new(flushEvent is null ? Math.Clamp(shift, -farthest, farthest) : 0, -side * tip.Size.Y / 2, 0);
        pointer.LocalAngles = new(0, 0, side > 0 ? 0 : 180);
        if (shift != 0) flushEvent?.Invoke(shift);

        // Without a listener there is no movement to wait for.
        canClick = shift == 0 || flushEvent is null;
        Prop.Zoom.Set(tip, canClick ? .8f : 0);
        tip.Tween(Prop.Zoom, 1, .2f).With(Ease.BackOut).After(canClick ? 0 : WaitsForShift).WhenStarted(() => canClick = true);
    }
}
