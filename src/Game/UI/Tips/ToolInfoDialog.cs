using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Name and description of something, beside the place that was tapped. Another tap closes it; there is never more than one.</summary>
public sealed class ToolInfoDialog : Component
{
    /// <summary>How far the tip keeps from what it points at.</summary>
    const float Distance = 30;

    /// <summary>The least distance to the screen's edge, and of the pointer to the corners.</summary>
    const float Margin = 8, Corner = 34;

    const float MoveTime = .4f, GrowTime = .2f;
    const int LineLength = 12;

    static ToolInfoDialog? _current;

    /// <summary>The tip had to move to the left by so much; whoever follows moves with it. Cleared when the tip is closed.</summary>
    public static QelEvent<float>? flushEvent;

    /// <summary>The tip was closed by a tap. Cleared as well.</summary>
    public static QelEvent? onClose;

    public Button maskBtn = null!;
    public Label awardName = null!, awardInfo = null!;

    /// <summary>The bubble.</summary>
    public UiRect dialog = null!;

    /// <summary>Drawn as it points down; it lies in the middle of the bubble until the tip is placed.</summary>
    public UiRect pointer = null!;

    bool canClick = true;

    static ToolInfoDialog() => World.OnReset(static () => (flushEvent, onClose) = (null, null));

    public static ToolInfoDialog? current => _current.Live();

    /// <param name="postion">In the world.</param>
    /// <param name="isFlush">Rather than beside it, the tip stands above the place and takes its owner along to fit on the screen.</param>
    public void Load(string name, string describe, Vector3 postion, bool isFlush)
    {
        ZSoundTool.PlaySound("walk");
        awardName.Text = name;
        awardInfo.Text = BreakLines(describe);
        dialog.FlushSize();
        var shift = Place(Object.Rect.PointFromWorld(postion).XY(), isFlush);
        if (shift != 0) flushEvent?.Invoke(shift);
        StartRoutine(Appear(delayed: shift != 0));
    }

    public void OnClickMaskBtn()
    {
        if (!canClick) return;
        canClick = false;
        dialog.StopTweens();
        dialog.Tween(Prop.Scale, Vector3.Zero, GrowTime).WhenDone(Object.Destroy);
        var closed = onClose;
        (flushEvent, onClose) = (null, null);
        closed?.Invoke();
    }

    /// <summary>Breaks a long text into lines that are even enough: the last one has more than three characters where that is possible.</summary>
    public static string BreakLines(string text)
    {
        if (text.Length <= LineLength || text.Contains('\n')) return text;
        var width = LineLength;
        if (text.Length % width is 1 or 2 or 3)
            for (var less = LineLength - 1; less >= 5; less--)
                if (text.Length % less is 0 or > 3)
                {
                    width = less;
                    break;
                }
        return string.Join('\n', text.Chunk(width).Select(line => new string(line)));
    }

    protected override void OnWake()
    {
        _current = this;
        maskBtn.Clicked += OnClickMaskBtn;
    }

    /// <summary>Puts the bubble above the point, below it where there is no room, and to a side at the screen's edges. Gives by how much it had to move.</summary>
    float Place(Vector2 point, bool isFlush)
    {
        var (size, edge) = (dialog.Size, Object.Rect.Size / 2 - new Vector2(Margin));
        var over = MathF.Max(0, point.X + size.X / 2 - edge.X) + MathF.Min(0, point.X - size.X / 2 + edge.X);
        var shift = isFlush ? over : 0;
        point.X -= shift;

        // The way from the point to the bubble.
        var way = over != 0 && !isFlush ? new Vector2(-MathF.Sign(over), 0) : point.Y + Distance + size.Y > edge.Y ? -Vector2.UnitY : Vector2.UnitY;
        var middle = Vector2.Clamp(point + way * (size / 2 + new Vector2(Distance)), size / 2 - edge, edge - size / 2);
        dialog.LocalPosition = middle.WithZ();

        var (half, reach) = (size / 2, Vector2.Max(size / 2 - new Vector2(Corner), Vector2.Zero));
        pointer.LocalPosition = (way.X == 0
            ? new Vector2(Math.Clamp(point.X - middle.X, -reach.X, reach.X), -way.Y * half.Y)
            : new Vector2(-way.X * half.X, Math.Clamp(point.Y - middle.Y, -reach.Y, reach.Y))).WithZ();
        pointer.LocalAngles = new(0, 0, way switch { { Y: > 0 } => 0, { Y: < 0 } => 180, { X: > 0 } => -90, _ => 90 });
        return shift;
    }

    IEnumerator Appear(bool delayed)
    {
        if (delayed)
        {
            canClick = false;
            dialog.LocalScale = Vector3.Zero;
            yield return new WaitSeconds(MoveTime);
            canClick = true;
        }
        dialog.LocalScale = new(.8f);
        dialog.Tween(Prop.Scale, Vector3.One, GrowTime).With(Ease.BackOut);
    }
}
