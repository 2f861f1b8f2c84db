/*
 * Shows an emote in two passes: ShowExpression only sends the id and the hero's record through
 * NFFightSync, and the bubble is created when ShowExpressionSync is called with sync true. The
 * bubble hangs under the hero, pops up, and shrinks away through EndExpression after its animation
 * or a fixed time.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The emote bubbles over heroes.</summary>
public sealed partial class NFController
{
    const float BubblePopTime = .3f;

    /// <summary>Seconds for a bubble that has no animation to wait for.</summary>
    const float StillBubbleTime = 2;

    public void ShowExpression(int id) => ShowExpressionSync(role?.GetInfo(), id, sync: false);

    /// <param name="sync">It comes from the relay, which shows it on both clients.</param>
    public static void ShowExpressionSync(NFUnitInfo? record, int id, bool sync)
    {
        if (record is null) return;
        if (!sync)
        {
            NFFightSync.current?.SendExpression(id, record);
            return;
        }
        // A unit that is no longer live or isn't a hero, and an id without a row, show nothing.
        if (record.unit.Live() is not NFRole hero || GamePara.tempExpressions.GetValueOrDefault(id) is not { } row) return;
        if (Assets.Load<Template>("expression", "expression", row.GetVal("prefabid", "")!, canNull: true)?.Create(hero.Object) is not { } bubble) return;
        var place = bubble.Transform;
        place.LocalRotation = Quaternion.Identity;
        place.LocalPosition = new(1, 2.5f, 0);
        place.LocalScale = Vector3.Zero;
        place.SetPosZ(ViewDepth.Towards(5));
        place.Tween(Prop.Scale, Vector3.One, BubblePopTime).With(Ease.BounceOut);
        if (bubble.FindBelow<Skeleton>()?.Play(1, row.GetVal("animname", "")!) is { } animation) animation.Passed += _ => EndExpression(bubble);
        else Tween.Wait(StillBubbleTime).WhenDone(() => EndExpression(bubble));
    }

    /// <summary>
    /// The bubble may be gone before its wait ends; then there is nothing left to shrink.
    /// </summary>
    static void EndExpression(SceneObject bubble) => bubble.Live()?.Transform.Tween(Prop.Scale, Vector3.Zero, BubblePopTime).WhenDone(bubble.Destroy);
}
