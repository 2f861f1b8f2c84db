using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The animation at the start of a fight: the base rises, the posts grow, and the parts drop in, column by column. It runs in frame time.</summary>
public sealed partial class LoadMap
{
    /// <summary>Seconds that the base, a post and a part take to appear.</summary>
    const float BaseTime = .6f, PostTime = .35f, PartTime = .32f;

    /// <summary>From how far below the base rises, and from how far above a part drops, in the map's units.</summary>
    const float BaseDepth = 12, DropHeight = 4;

    /// <summary>From the ground to the origin of the base, in world units.</summary>
    const float BaseHeight = 6;

    static readonly Vector3 outOfSight = new(0, 1000, 0);

    /// <summary>The local positions of what is hidden.</summary>
    readonly Dictionary<Transform, Vector3> posList = [];

    /// <summary>Moves the parts out of sight until <see cref="ShowCastleAnim"/>.</summary>
    /// <param name="hideSupport">The base and the posts too.</param>
    public void HiddenCastle(bool hideSupport)
    {
        if (offsetTrans is null) return;
        foreach (var unit in Pages.SelectMany(UnitsOn)) Hide(unit.Transform);
        if (!hideSupport) return;
        SetFollowersAlpha(0);
        if (downStage is not null) Hide(downStage);
        foreach (var post in supports) Hide(post);
    }

    /// <summary>Builds the castle up. Null for a map without a castle.</summary>
    /// <param name="skin">The suffix of the pedestal's skin, which may have its own dust.</param>
    public Routine? ShowCastleAnim(string skin, bool showSupport)
    {
        if (offsetTrans is null) return null;
        if (posList.Count == 0) HiddenCastle(showSupport);
        return StartRoutine(ShowCastleAnimTask(skin));
    }

    IEnumerator ShowCastleAnimTask(string skinSuffix)
    {
        ZSoundTool.PlaySound("Effect_Castle_Show");
        SetFollowersAlpha(1);
        if (downStage is not null && Unhide(downStage))
        {
            var ground = downStage.Position - new Vector3(0, BaseHeight, 0);
            Dust(EffectManager.E_CBXC_fx, ground, skinSuffix);
            Dust("ZhuTi", ground, skinSuffix);
            Arrive(downStage, -BaseDepth, BaseTime, Ease.BackOut);
            yield return new WaitSeconds(BaseTime * .5f);
            foreach (var post in supports.Where(Unhide))
            {
                Grow(post);
                Dust(post.Position.X < downStage.Position.X ? "ZhuTi_L" : "ZhuTi_R", post.Position, "");
            }
            yield return new WaitSeconds(PostTime * .6f);
        }
        var columns = Enumerable.Range(0, nStagePages.GetLength(0)).Select(column => StartRoutine(ShowColumnTask(column))).ToArray();
        foreach (var column in columns) yield return column;
        // Parts that fell or were built while they were hidden.
        foreach (var rest in posList.Keys.ToArray()) Unhide(rest);
        yield return new WaitSeconds(PartTime);
    }

    IEnumerator ShowColumnTask(int column)
    {
        yield return new WaitSeconds(Rng.Range(0, .5f));
        for (var row = 0; row < nStagePages.GetLength(1); row++)
        {
            if (nStagePages[column, row] is not { } page) continue;
            foreach (var unit in UnitsOn(page))
            {
                if (!unit.IsLive() || !Unhide(unit.Transform)) continue;
                DropIn(unit);
                if (unit is NFStage) yield return new WaitSeconds(PartTime * Rng.Range(.2f, .5f));
            }
        }
    }

    /// <summary>The collider is in place at once. Only the model drops.</summary>
    void DropIn(NFHarmableUnit unit)
    {
        (unit as NFStage)?.StageMoveChange();
        if (unit.Object.Child("model")?.Transform is not { } look) return;
        var size = look.LocalScale;
        look.LocalScale = size * new Vector3(.4f, 1.3f, 1);
        look.Tween(Prop.Scale, size, PartTime).With(Ease.BackOut);
        var tail = (EffectManager.current?.CreateEffect(EffectManager.E_CB_Tail_fx, unit.Transform.Position, Transform.Rotation, unit.Transform)).Hold();
        if (tail.Value is { } dust) Arrive(dust.Transform, DropHeight, PartTime * .6f, Ease.QuadIn);
        Arrive(look, DropHeight, PartTime * .6f, Ease.QuadIn).WhenDone(() =>
        {
            tail.Value?.MyStop();
            Dust("CBXC_fx01", unit.Transform.Position, "");
        });
    }

    static Tween Arrive(Transform what, float fromY, float seconds, Ease ease)
    {
        var place = what.LocalPosition;
        what.LocalPosition = place + new Vector3(0, fromY, 0);
        return what.Tween(Prop.LocalY, place.Y, seconds).With(ease);
    }

    static void Grow(Transform post)
    {
        var size = post.LocalScale;
        post.LocalScale = size with { Y = 0 };
        post.Tween(Prop.ScaleY, size.Y, PostTime).With(Ease.BackOut);
    }

    void Dust(string effect, Vector3 at, string skinSuffix) => EffectManager.current?.CreateEffect(effect, at, Transform.Rotation, suffix: skinSuffix);

    /// <summary>Stages first. An extension hangs on its host and goes with it.</summary>
    static IEnumerable<NFHarmableUnit> UnitsOn(NStagePage page) =>
        page.shakeTrans?.Object.Children.ToArray().Select(child => child.Get<NFHarmableUnit>()).OfType<NFHarmableUnit>().OrderBy(unit => unit is not NFStage)
        ?? Enumerable.Empty<NFHarmableUnit>();

    void Hide(Transform what)
    {
        if (posList.TryAdd(what, what.LocalPosition)) what.LocalPosition += outOfSight;
    }

    bool Unhide(Transform what)
    {
        if (!posList.Remove(what, out var place)) return false;
        what.LocalPosition = place;
        return true;
    }

    void SetFollowersAlpha(float alpha)
    {
        foreach (var visual in followHideSrs) visual.Color = visual.Color.WithAlpha(alpha);
    }
}
