using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Scrolls larger content by drag, flick or wheel. Inertia and spring-back run in the late frame, which also raises <see cref="Moved"/>.</summary>
public class ScrollView : Component, IBeginDrag, IDrag, IEndDrag, IWheel
{
    /// <summary>Gliding stops below this speed, in units a second.</summary>
    const float Slowest = 1;

    /// <summary>Share of an overscroll drag that the content follows at first.</summary>
    const float Give = .55f;

    /// <summary>How far a row's art may reach beyond its rectangle, in units.</summary>
    const float Overhang = 80;

    internal static readonly List<ScrollView> All = [];

    Vector2 pointerAtStart;
    Vector2 contentAtStart;
    Vector2 wheelLeft;
    Vector2 dragged;
    Area seenContent;
    Vector2 seenView;

    public UiRect Content { get; set; } = null!;

    /// <summary>Defaults to the object's own rectangle.</summary>
    public UiRect? Viewport { get; set; }

    public bool Horizontal { get; set; } = true;

    public bool Vertical { get; set; } = true;

    public ScrollMovement Movement { get; set; }

    /// <summary>Rough duration of the spring-back, in seconds.</summary>
    public float Elasticity { get; set; } = .1f;

    public bool Inertia { get; set; } = true;

    /// <summary>Share of its speed that gliding content keeps after one second.</summary>
    public float Slowing { get; set; } = .135f;

    /// <summary>Units for each notch of the wheel.</summary>
    public float WheelStep { get; set; } = 110;

    /// <summary>Maps scroll in both directions.</summary>
    internal bool IsList => Horizontal != Vertical;

    /// <summary>Units a second; exactly zero when the content has come to rest.</summary>
    [RunTime]
    public Vector2 Velocity { get; set; }

    [RunTime]
    public bool Dragging { get; private set; }

    /// <summary>The template-bound counterpart of <see cref="Moved"/>.</summary>
    public Callback<Vector2>? OnMoved { get; set; }

    /// <summary>Raised with <see cref="Position"/> when the content moved or resized, by drag, glide, tween or code.</summary>
    public event Action<Vector2>? Moved;

    /// <summary>How far the content is scrolled: 0 at the left and the bottom, 1 at the right and the top.</summary>
    [RunTime]
    public Vector2 Position
    {
        get => new(PositionOf(0), PositionOf(1));
        set
        {
            SetPosition(0, value.X);
            SetPosition(1, value.Y);
        }
    }

    [RunTime]
    public float HorizontalPosition
    {
        get => PositionOf(0);
        set => SetPosition(0, value);
    }

    [RunTime]
    public float VerticalPosition
    {
        get => PositionOf(1);
        set => SetPosition(1, value);
    }

    protected UiRect View => Viewport ?? Object.Rect;

    /// <summary>The content's rectangle as the viewport sees it, with its scale.</summary>
    protected Area ContentArea
    {
        get
        {
            var (area, scale, at) = (Content.Area, Content.LocalScale.XY(), Content.LocalPosition.XY());
            return Area.FromCorners(at + area.Min * scale, at + area.Max * scale);
        }
    }

    public virtual void OnBeginDrag(PointerEvent e)
    {
        if (!Scrolls(e.Button) || !Running || !PointIn(e, out pointerAtStart)) return;
        Dragging = true;
        contentAtStart = Content.LocalPosition.XY();
        wheelLeft = Velocity = default;
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (!Dragging || !Scrolls(e.Button) || !PointIn(e, out var pointer)) return;
        MoveTo(contentAtStart + pointer - pointerAtStart);
        if (Movement == ScrollMovement.Unrestricted) return;
        var beyond = Beyond();
        var now = Content.LocalPosition.XY();
        // The further it is pulled beyond its end, the less it follows.
        MoveTo(now + beyond - (Movement == ScrollMovement.Clamped ? default : new Vector2(Resist(beyond.X, View.Size.X), Resist(beyond.Y, View.Size.Y))));
    }

    public virtual void OnEndDrag(PointerEvent e)
    {
        if (Scrolls(e.Button)) Dragging = false;
    }

    public virtual void OnWheel(PointerEvent e)
    {
        var notches = e.Wheel;
        if (Horizontal && !Vertical && notches.X == 0) notches = new(-notches.Y, 0);
        wheelLeft -= notches * WheelStep * Free;
        Velocity = default;
    }

    /// <summary>Whether drags with a button scroll.</summary>
    protected virtual bool Scrolls(PointerButton button) => button == PointerButton.Left;

    /// <summary>Stops gliding where it is.</summary>
    public void Stop() => Velocity = wheelLeft = default;

    private protected override void RunningChanged()
    {
        Dragging = false;
        Stop();
        if (Running) All.Add(this);
        else if (All.Remove(this)) Show(Content, null);
    }

    protected override void OnLateFrame()
    {
        if (!Content.IsLive()) return;
        var seconds = Time.UnscaledDelta;
        if (seconds > 0)
        {
            if (Dragging) Measure(seconds);
            else Glide(seconds);
        }
        dragged = Content.LocalPosition.XY();

        var (area, view) = (ContentArea, View.Size);
        if (area == seenContent && view == seenView) return;
        (seenContent, seenView) = (area, view);
        var position = Position;
        OnMoved?.Invoke(position);
        Moved?.Invoke(position);
    }

    /// <summary>Culls the rows that are scrolled out of view. Only for content with a layout, whose rows are sure to lie within their rectangles.</summary>
    internal void HideUnseen()
    {
        if (!Content.IsLive() || View.Get<RectMask>() is not { Running: true } || Content.Get<ChildLayout>() is null) return;
        var (at, scale, view) = (Content.LocalPosition.XY(), Content.LocalScale.XY(), View.Area);
        if (scale.X <= 0 || scale.Y <= 0) return;
        Show(Content, Area.FromCorners((view.Min - at) / scale - new Vector2(Overhang), (view.Max - at) / scale + new Vector2(Overhang)));
    }

    /// <summary>Marks the children outside an area as out of sight; null shows all.</summary>
    static void Show(UiRect? content, Area? seen)
    {
        if (!content.IsLive()) return;
        var changed = false;
        foreach (var child in content.Object.Children)
        {
            if (child.Transform is not UiRect rect) continue;
            var hidden = seen is { } part && !part.Overlaps(rect.Area with { X = rect.Area.X + rect.LocalPosition.X, Y = rect.Area.Y + rect.LocalPosition.Y });
            changed |= hidden != child.OutOfSight;
            child.OutOfSight = hidden;
        }
        if (changed) VisualTree.Changed();
    }

    /// <summary>1 for each axis that scrolls.</summary>
    Vector2 Free => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    /// <summary>Smooths the drag velocity, so that a released content glides at its recent speed.</summary>
    void Measure(float seconds)
    {
        var now = (Content.LocalPosition.XY() - dragged) / seconds;
        Velocity = Inertia ? VectorMaths.Lerp(Velocity, now * Free, seconds * 10) : default;
    }

    void Glide(float seconds)
    {
        var velocity = Velocity;
        var at = Content.LocalPosition.XY();
        if (wheelLeft != default)
        {
            var step = wheelLeft.LengthSquared() < 1 ? wheelLeft : wheelLeft * (1 - MathF.Exp(-seconds * 18));
            wheelLeft -= step;
            at += step;
            MoveTo(at);
            var over = Movement == ScrollMovement.Unrestricted ? default : Beyond();
            if (over != default)
            {
                wheelLeft = default;
                MoveTo(at += over);
            }
        }

        var beyond = Movement == ScrollMovement.Elastic ? Beyond() : default;
        for (var axis = 0; axis < 2; axis++)
        {
            if (beyond[axis] != 0) (at[axis], velocity[axis]) = Spring(at[axis], beyond[axis], velocity[axis], seconds);
            else if (velocity[axis] != 0)
            {
                velocity[axis] = Inertia ? velocity[axis] * MathF.Pow(Slowing, seconds) : 0;
                if (MathF.Abs(velocity[axis]) < Slowest) velocity[axis] = 0;
                at[axis] += velocity[axis] * seconds;
            }
        }
        if (at != Content.LocalPosition.XY()) MoveTo(at);
        var back = Movement == ScrollMovement.Clamped ? Beyond() : default;
        if (back != default)
        {
            MoveTo(at + back);
            if (back.X != 0) velocity.X = 0;
            if (back.Y != 0) velocity.Y = 0;
        }
        Velocity = velocity;
    }

    /// <summary>One step of a critically damped spring toward the end of the content.</summary>
    (float At, float Velocity) Spring(float at, float back, float velocity, float seconds)
    {
        var pull = 2 / MathF.Max(.001f, Elasticity);
        var (end, away) = (at + back, -back);
        var rate = velocity + pull * away;
        var fade = MathF.Exp(-pull * seconds);
        away = (away + rate * seconds) * fade;
        velocity = (velocity - pull * rate * seconds) * fade;
        // Settle when nearly at rest, or on overshoot.
        var done = MathF.Abs(away) < .05f && MathF.Abs(velocity) < Slowest * 5 || away * -back < 0;
        return done ? (end, 0) : (end + away, velocity);
    }

    void MoveTo(Vector2 local)
    {
        var now = Content.LocalPosition;
        Content.LocalPosition = new(Horizontal ? local.X : now.X, Vertical ? local.Y : now.Y, now.Z);
    }

    bool PointIn(PointerEvent e, out Vector2 local)
    {
        local = default;
        return e.Camera is { } camera && camera.ScreenToLocal(View, e.Position, out local);
    }

    static float Resist(float beyond, float view) =>
        beyond == 0 || view <= 0 ? 0 : MathF.CopySign((1 - 1 / (MathF.Abs(beyond) * Give / view + 1)) * view, beyond);

    /// <summary>The offset that would undo any overscroll, on the axes that scroll.</summary>
    Vector2 Beyond() => new(Horizontal ? Beyond(0) : 0, Vertical ? Beyond(1) : 0);

    float Beyond(int axis)
    {
        var (low, high, view) = Span(axis);
        if (low > view.X) return view.X - low;
        return high < view.Y ? view.Y - high : 0;
    }

    float PositionOf(int axis)
    {
        var (low, high, view) = Span(axis);
        var hidden = high - low - (view.Y - view.X);
        return hidden > .01f ? (view.X - low) / hidden : axis == 0 ? 0 : 1;
    }

    void SetPosition(int axis, float part)
    {
        var (low, high, view) = Span(axis);
        var hidden = high - low - (view.Y - view.X);
        var at = Content.LocalPosition;
        at[axis] += view.X - hidden * part - low;
        Content.LocalPosition = at;
        Velocity = axis == 0 ? Velocity with { X = 0 } : Velocity with { Y = 0 };
    }

    /// <summary>The extents of content and view along an axis. Smaller content is padded to the view's size around its pivot.</summary>
    (float Low, float High, Vector2 View) Span(int axis)
    {
        var (view, content) = (View.Area, ContentArea);
        var (low, high) = (content.Min[axis], content.Max[axis]);
        var room = view.Size[axis] - (high - low);
        if (room > 0)
        {
            low -= room * Content.Pivot[axis];
            high = low + view.Size[axis];
        }
        return (low, high, new(view.Min[axis], view.Max[axis]));
    }
}
