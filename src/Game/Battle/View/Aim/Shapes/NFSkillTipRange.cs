/*
 * Creates one named effect at construction, holds it for the whole drag and moves it with the
 * pointer. Subclasses choose the name through the protected constructor and may adjust the height
 * in SnapY.
 */
using System.Numerics;
using static Keepfall.Game.NFSkillTips;

namespace Keepfall.Game;

/// <summary>An effect that follows the pointer within the skill's limits. The first segment is its name.</summary>
public class NFSkillTipRange : NFSkillTipInterface
{
    readonly AssistData data;
    readonly TeamType side;
    readonly Held<FightEffect>? effect;

    public NFSkillTipRange(AssistData data, NFRole hero) : this(data, hero, FirstSegment(data).Text) { }

    protected NFSkillTipRange(AssistData data, NFRole hero, string effectName)
    {
        this.data = data;
        side = hero.team!.type;
        // Stays null without a manager or an effect of that name; the later calls then do nothing.
        effect = EffectManager.current?.CreateEffect(effectName, Vector3.Zero, Quaternion.Identity, suffix: hero.createUnitParam?.skinSuffix)?.Hold();
        // Must follow CreateEffect, which places the effect at scale one.
        effectTrans?.LocalScale = new(data.Tag(RANGERADIUS, 1));
    }

    /// <summary>Null without the effect.</summary>
    public Transform? effectTrans => effect?.Value?.Transform;

    public void ClearLineAction()
    {
        // The pool's next user expects it at its own size.
        effectTrans?.LocalScale = Vector3.One;
        effect?.Value?.MyStop();
    }

    public void UpdateStartLineAction(Vector2 fightPoint) { }

    public void UpdateTargetLineAction(Vector2 screenPoint)
    {
        // The x offset is mirrored by side: (2, 1) becomes (-2, 1) for a team that isn't Left.
        var point = ScreenPointToFightPoint(screenPoint).XY() + data.EndOffset * new Vector2(side == TeamType.Left ? 1 : -1, 1);
        effectTrans?.Position = new(data.ClampX(point.X, side), SnapY(point.Y), 0);
    }

    protected static AssistData FirstSegment(AssistData data) => data.Segments is [var first, ..] ? first : throw new FormatException("no effect is named");

    protected virtual float SnapY(float y) => y;
}
