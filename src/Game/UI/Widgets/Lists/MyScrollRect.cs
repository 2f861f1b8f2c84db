using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// A row of cards with one open; of the others only the left edge shows. A drag squeezes the open card and then opens its neighbour, a click opens
/// the card under it.
/// </summary>
public sealed class MyScrollRect : Component, IBeginDrag, IDrag, IEndDrag, IPointerClick
{
    const float StepTime = .1f, SettleTime = .2f;

    /// <summary>Minimum scale of the open card, and maximum overscroll as a share of its width.</summary>
    const float LeastScale = .76f, MostPull = .24f;

    /// <summary>Seconds of travel that a flick adds.</summary>
    const float Flick = .1f;

    /// <summary>Holds the cards and nothing else.</summary>
    public UiRect content = null!;

    /// <summary>The visible width of a closed card.</summary>
    public float smallSize = 109;

    public float bigSize = 506;

    public float spacing = 5;

    Routine? changeIndexTask;

    /// <summary>The content's x at the start of the drag, minus the pointer's.</summary>
    float startPosX;
    float pointerX, seenX, speed;
    bool dragging;
    int nowIndex;

    public SceneObject currentSkill => content.Object.Child(nowIndex);

    bool Moving => changeIndexTask is { Running: true };

    /// <summary>Lays the cards out around an open one.</summary>
    public void MyStart(SceneObject card)
    {
        nowIndex = card.Index;
        Vector2 left = new(0, .5f);
        Hang(content);
        foreach (var other in content.Object.Children) Hang(other.Rect);
        Arrange(0);

        void Hang(UiRect rect)
        {
            rect.AnchorMin = left;
            rect.AnchorMax = left;
            rect.Pivot = left;
        }
    }

    /// <summary>The card that is open when the content is at this x.</summary>
    public int GetIndex(float x) => Math.Clamp(1 - (int)MathF.Round(x / (smallSize + spacing)), 0, content.Object.ChildCount - 1);

    public void OnBeginDrag(PointerEvent e)
    {
        dragging = true;
        speed = 0;
        seenX = pointerX = Across(e);
        startPosX = RestX(nowIndex) - pointerX;
    }

    public void OnDrag(PointerEvent e)
    {
        pointerX = Across(e);
        if (Moving) return;
        var x = startPosX + pointerX;
        var index = GetIndex(x);
        if (index != nowIndex)
        {
            changeIndexTask = StartRoutine(ChangeIndex(index));
            return;
        }
        var rest = RestX(nowIndex);
        x = MathF.Min(x, smallSize + spacing + bigSize * MostPull);
        var squeeze = MathF.Abs(x - rest);
        // Dragging right moves the whole row; dragging left moves only the cards after the open one.
        Place(content, MathF.Max(x, rest), 0);
        foreach (var card in content.Object.Children) Place(card.Rect, SlotX(card.Index) - (card.Index > nowIndex ? squeeze : 0), 0);
        currentSkill.Transform.LocalScale = new(MathF.Max(LeastScale, 1 - squeeze / bigSize));
    }

    public void OnEndDrag(PointerEvent e)
    {
        dragging = false;
        Open(GetIndex(startPosX + pointerX + speed * Flick));
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (Moving || e.Dragging) return;
        for (var card = e.Over; card is not null; card = card.Parent)
            if (card.Parent == content.Object) Open(card.Index);
    }

    /// <summary>Averages the pointer's speed, which a flick uses.</summary>
    protected override void OnLateFrame()
    {
        if (!dragging || Time.UnscaledDelta <= 0) return;
        speed = VectorMaths.Lerp(speed, (pointerX - seenX) / Time.UnscaledDelta, Time.UnscaledDelta * 10);
        seenX = pointerX;
    }

    void Open(int index)
    {
        changeIndexTask?.Stop();
        changeIndexTask = StartRoutine(Settle(index));
    }

    /// <summary>Opens the cards on the way one after the other.</summary>
    IEnumerator ChangeIndex(int index)
    {
        while (nowIndex != index)
        {
            nowIndex += Math.Sign(index - nowIndex);
            Arrange(StepTime);
            yield return new WaitSeconds(StepTime / 2);
        }
    }

    IEnumerator Settle(int index)
    {
        yield return ChangeIndex(index);
        Arrange(SettleTime);
        yield return new WaitSeconds(SettleTime);
    }

    /// <summary>The content's x while this card is open: one closed card stays visible to its left.</summary>
    float RestX(int index) => smallSize * (1 - index) - spacing * index + spacing / 2;

    /// <summary>A card's left edge in the content.</summary>
    float SlotX(int i) => spacing * i + smallSize * i + (i > nowIndex ? bigSize - smallSize : 0);

    void Arrange(float seconds)
    {
        Place(content, RestX(nowIndex), seconds);
        foreach (var card in content.Object.Children)
        {
            Place(card.Rect, SlotX(card.Index), seconds);
            card.Transform.Tween(Prop.Scale, Vector3.One, seconds);
        }
    }

    static void Place(UiRect rect, float x, float seconds)
    {
        rect.StopTweens();
        if (seconds > 0) rect.Tween(Prop.AnchoredX, x, seconds);
        else rect.SetAnchoredPosX(x);
    }

    /// <summary>The pointer's x in the row.</summary>
    float Across(PointerEvent e) => e.Camera!.ScreenToLocal(content.Parent!, e.Position, out var point) ? point.X : 0;
}
