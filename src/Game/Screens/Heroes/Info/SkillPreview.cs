/*
 * Plays a card's effect over and over with a hero, a movable piece and a few marked places. Show
 * picks a projectile or servant that depends on the card, dresses the piece in its look and stores
 * a factory for the loop. Loop then plays the hero's action and runs Fly or Stand, pass after
 * pass. The factory is kept so that OnEnable can start a fresh loop, and ShowMove clears it to
 * show the hero alone. Both entry points stop the running routines and tweens first, because these
 * move the same piece.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Demonstrates a card in a loop on a small stage, with the look of its first projectile or servant, or else with its icon.</summary>
public sealed class SkillPreview : Component
{
    /// <summary>The "fighttypeicon" of a skill.</summary>
    const int Summon = 3, Defence = 4, Support = 6;

    const float LargestPiece = 72, FlightSeconds = 1, ArcHeight = 90;

    public HeroDisplayItem caster = null!;
    public UiRect piece = null!;
    public Image picture = null!;
    public Skeleton creature = null!;

    /// <summary>Places on the stage.</summary>
    public UiRect hand = null!, target = null!, field = null!, overhead = null!;

    /// <summary>Null while it only shows the hero.</summary>
    Func<IEnumerator>? demonstration;

    public void Show(CardState card, bool isPart)
    {
        StopRoutines();
        piece.StopTweens();
        // A card with no owning hero is shown by the played skin.
        caster.Init(card.Row.GetVal("roleid", 0) is not 0 and var owner ? GamePara.GetRoleDefultSkinId(owner) : HeroDisplayItem.PlayedSkin);
        var kind = card.Row.GetVal("fighttypeicon", 0);
        var servant = isPart ? null : FirstUnitOf(card, GamePara.nfservant);
        // A projectile normally comes before a servant. For summoning and defence a servant that
        // was found wins, and no projectile is sought. A support skill with both therefore shows
        // its projectile.
        var shot = isPart || servant is not null && kind is Summon or Defence ? null : FirstUnitOf(card, GamePara.nfarrow);
        Dress(LookOf(shot ?? servant), card.Icon);
        // Castle parts stand on the field, projectiles fly, and servants stand and walk if they
        // have speed. With no unit the icon appears over the hero for defence and support, else at
        // the target.
        demonstration = () => Loop(card.Row.GetVal("action", ""),
            isPart ? () => Stand(field, 0)
            : shot is not null ? () => Fly(shot.GetVal("gravity", 0f) > 0 ? ArcHeight : 0)
            : servant is not null ? () => Stand(field, servant.GetVal("speed", 0f) > 0 ? 40 : 0)
            : () => Stand(kind is Defence or Support ? overhead : target, 0));
        StartRoutine(demonstration());
    }

    /// <summary>Shows the hero without a target, playing one animation.</summary>
    public void ShowMove(int skinId, string move)
    {
        StopRoutines();
        // Cleared so that enabling the stage again does not bring back the last card's loop.
        demonstration = null;
        piece.StopTweens();
        piece.LocalScale = Vector3.Zero;
        caster.Init(skinId);
        caster.PlayOnce(move);
    }

    // A panel may prepare the stage, hide it and show it later.
    protected override void OnEnable()
    {
        if (demonstration is not null) StartRoutine(demonstration());
    }

    /// <summary>
    /// Takes the lowest id among the units with a usable look, or null if there is none. Ids are
    /// compared as text, so "10" comes before "9", and the choice does not hang on the dictionary's
    /// order.
    /// </summary>
    static Hashtable? FirstUnitOf(CardState card, Dictionary<string, Hashtable> units) =>
        units.Values.Where(unit => unit.GetVal("depend", 0) == card.Id && LookOf(unit) is not null)
            .MinBy(static unit => unit.GetVal("id", ""), StringComparer.Ordinal);

    /// <summary>The skeleton of a unit's model, or its largest sprite that is neither a team ring nor a glow.</summary>
    static Component? LookOf(Hashtable? unit)
    {
        var template = unit is null ? null : Assets.Load<Template>("fnmodles", "nmodels", unit.GetVal("model", ""), canNull: true)?.Prototype;
        // A skeleton without a rig does not count, and the search goes on to the sprites.
        if (template?.FindBelow<Skeleton>(inactiveToo: true) is { Rig: not null } skeleton) return skeleton;
        return template?.FindAllBelow<SpriteVisual>(inactiveToo: true)
            .Where(static visual => visual is { Object.Active: true, Sprite.Name: var name } && !name.Contains("ring") && !name.Contains("glow"))
            .MaxBy(static visual => visual.Sprite!.Size.X * visual.Sprite.Size.Y);
    }

    /// <summary>
    /// Shows either the creature or the picture, never both. Without a look the picture falls back
    /// to the card's icon.
    /// </summary>
    void Dress(Component? look, Sprite? icon)
    {
        creature.Object.Active = look is Skeleton;
        picture.Object.Active = look is not Skeleton;
        if (look is Skeleton skeleton) PlayerCard.Dress(creature, skeleton);
        picture.Sprite = (look as SpriteVisual)?.Sprite ?? icon;
        // Scales the longer side to 72 and keeps the proportions: 144 by 36 becomes 72 by 18, and
        // a smaller sprite is enlarged.
        if (picture.Sprite is { Size: var size }) picture.Object.Rect.SetSize(size * (LargestPiece / Math.Max(size.X, size.Y)));
    }

    IEnumerator Loop(string action, Func<IEnumerator> act)
    {
        while (true)
        {
            // Hides the piece at the start of each pass, which also clears what an interrupted
            // demonstration left on the stage.
            piece.LocalScale = Vector3.Zero;
            yield return new WaitSeconds(.4f);
            if (action != "") caster.PlayOnce(action);
            yield return new WaitSeconds(.2f);
            yield return act();
        }
    }

    IEnumerator Fly(float height)
    {
        var (from, way) = (hand.AnchoredPosition, target.AnchoredPosition - hand.AnchoredPosition);
        piece.LocalScale = new(.75f);
        for (var done = 0f; done < 1; done += Time.Delta / FlightSeconds)
        {
            // Adds a parabola to the straight way. It is 0 at both ends and peaks at height
            // halfway: for 90, it adds 67.5 at a quarter and 90 at half.
            piece.AnchoredPosition = from + way * done + new Vector2(0, 4 * height * done * (1 - done));
            // Turns a picture along the slope of its path; a skeleton is not turned. On a level
            // way of 360 with height 90, it points up 45 degrees at the start, level halfway and
            // nearly 45 down at the end.
            if (picture.Object.Active) piece.LocalAngles = new(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y + 4 * height * (1 - 2 * done), way.X)));
            yield return null;
        }
        piece.LocalScale = Vector3.Zero;
        piece.LocalAngles = default;
        ZResTool.ShowEffect("UI_AwardAppear", target.Object);
        yield return new WaitSeconds(.6f);
    }

    IEnumerator Stand(UiRect place, float advance)
    {
        piece.AnchoredPosition = place.AnchoredPosition;
        ZResTool.ShowEffect("UI_AwardAppear", place.Object);
        yield return piece.Tween(Prop.Zoom, 1, .3f).With(Ease.BackOut);
        // With an advance of 0 this step moves nothing but still lasts its 2.5 seconds, which
        // keeps the piece in view.
        yield return piece.TweenBy(Prop.AnchoredX, advance, 2.5f).With(Ease.Linear);
        yield return piece.Tween(Prop.Zoom, 0, .2f);
    }
}
