/*
 * Fades a tile in, throws it in an arc to a world position, then reports its prize and destroys
 * itself. Load must precede Move, as it hides the tile and stores the prize.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>An item tile that hops up and falls onto its counter.</summary>
public sealed class ToolFlyTemp : Component
{
    const float TIME_SCALE = .3f;
    const float Hop = 50;

    public AwardIcon awardIcon = null!;
    public CanvasGroup canvasGroup = null!;

    Prize? data;

    /// <summary>Raised on arrival.</summary>
    public event QelEvent<Prize>? complete;

    public void Load(Prize prize)
    {
        data = prize;
        awardIcon.Load(prize.itemId, 1);
        canvasGroup.Alpha = 0;
    }

    public void Move(Vector3 end) => StartRoutine(MoveTask(end));

    IEnumerator MoveTask(Vector3 end)
    {
        var pause = new WaitSeconds(TIME_SCALE);
        canvasGroup.Tween(Prop.GroupAlpha, 1, TIME_SCALE);
        yield return pause;
        ZSoundTool.PlaySound("Item_Show");
        yield return pause;

        var (place, to) = (Transform, Transform.Parent!.PointFromWorld(end));
        var rise = TIME_SCALE * MathF.Sqrt(.5f);
        // Fall time grows with the root of the drop: 400 units take .1 * .3 * 20 = .6 seconds. The
        // absolute value keeps the root defined for a target above the peak.
        var fall = .1f * TIME_SCALE * MathF.Sqrt(MathF.Abs(place.LocalPosition.Y + Hop - to.Y));
        // Sideways motion spans rise and fall, while the second height tween waits for the first.
        yield return Tween.Together(
            place.Tween(Prop.LocalX, to.X, rise + fall).With(Ease.Linear),
            place.Tween(Prop.LocalY, place.LocalPosition.Y + Hop, rise).With(Ease.CubicOut),
            place.Tween(Prop.LocalY, to.Y, fall).With(Ease.CubicIn).After(rise),
            place.Tween(Prop.Scale, new Vector3(.5f), fall).With(Ease.CubicIn).After(rise));

        complete?.Invoke(data!);
        ZSoundTool.PlaySound("Item_Get");
        Object.Destroy();
    }
}
