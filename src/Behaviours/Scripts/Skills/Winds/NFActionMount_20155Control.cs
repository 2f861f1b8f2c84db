/*
 * Hides the markers at the start and waits until the tree has set "初始化完成". MyTask then starts one
 * MoveTask for each pair of cell and marker, and watches the cells until the last is destroyed.
 * The two lists in the tree are matched by index and have to shrink together. When the area dies
 * first, Die destroys the cells that are left.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Flies the markers of a wall's cells to their places. The area ends when its cells are gone, and they end with the area.</summary>
[Needs("初始化完成", "子物体组", "子物体关联组", "延迟销毁时间")]
public sealed class NFActionMount_20155Control : UnitScript<NFRangeItem>
{
    /// <summary>Durations in seconds.</summary>
    const float LongestDelay = .15f, ShowTime = .15f, ShortestFlight = .1f, LongestFlight = .2f;

    (Transform Marker, Vector3 Start)[] childFlags = [];

    /// <summary>
    /// The local positions are noted here, before a flight moves the markers, so that Begin can put
    /// them back.
    /// </summary>
    protected override void Wake() =>
        childFlags = [.. Object.FindAllSwitchedOn<NFActionMount_Flag>().Select(static flag => (flag.trans, flag.trans.LocalPosition))];

    protected override void Begin()
    {
        foreach (var (marker, start) in childFlags)
        {
            // A tween still running would move the marker away from the start position set next.
            marker.StopTweens();
            marker.LocalPosition = start;
            Show(marker, false);
        }
        Run(MyTask());
    }

    protected override void Die(NFDestroyEvent? e)
    {
        foreach (var (marker, _) in childFlags) Show(marker, false);
        foreach (var child in Need<List<NFUnitInfo>>("子物体组") ?? [])
            if (!NFUnitInfoTools.CheckNoneOrDes(child)) child.unit!.MyDestroy(NFDestroyEvent.OfItself(child.unit));
    }

    static void Show(Transform marker, bool shown) => marker.Get<SpriteVisual>()!.Enabled = shown;

    IEnumerator MyTask()
    {
        // Waits at least one frame, even if the value is set already.
        do yield return null;
        while (!Need<bool>("初始化完成"));
        var childUnits = Need<List<NFUnitInfo>>("子物体组")!;
        var childTranses = Need<List<Transform>>("子物体关联组")!;
        foreach (var (child, marker) in childUnits.Zip(childTranses))
            RunFrames(MoveTask(child, marker, Rng.Range(0, LongestDelay), Rng.Range(ShortestFlight, LongestFlight)));
        while (childUnits.Count > 0)
        {
            yield return null;
            // Runs backwards so that a removal doesn't shift cells still to be checked. Both lists
            // lose the same index, or a later cell would hide the wrong marker.
            for (var i = childUnits.Count - 1; i >= 0; i--)
            {
                if (!childUnits[i].destroyed) continue;
                Show(childTranses[i], false);
                childUnits.RemoveAt(i);
                childTranses.RemoveAt(i);
            }
        }
        yield return QelWaitTime.Wait(Need<float>("延迟销毁时间"));
        // The event is left to the client that decides for this unit.
        if (Decides) unit.NoticeToTreeEvent("Destroy", null);
    }

    IEnumerator MoveTask(NFUnitInfo child, Transform marker, float waitTime, float time)
    {
        // Until its marker is halfway home the cell's collider ignores these kinds. ResetFilter
        // below ends that.
        Body(child)?.nfCollider.IgnoreFilter(stage: true, role: true, arrow: true, servant: true, range: true, onlyCheckOther: true);
        yield return new WaitSeconds(waitTime);
        // A cell destroyed during the delay keeps its marker hidden.
        Show(marker, !child.destroyed);
        yield return new WaitSeconds(ShowTime);
        marker.Tween(Prop.LocalPosition, Vector3.Zero, time).With(Ease.BounceOut);
        // The cell takes effect halfway through the flight. With a delay of .1 and a flight of .2
        // that is .1 + .15 + .1 = .35 seconds after the start, while the marker is still bouncing.
        yield return new WaitSeconds(time / 2);
        if (child.destroyed) yield break;
        if (Body(child) is { } cell)
        {
            cell.Transform.LocalPosition = Vector3.Zero;
            cell.nfCollider.ResetFilter();
        }
        Links.Play(EffectNamed("startBoom"), marker.Position);
    }

    /// <summary>
    /// Null for a destroyed cell or one without such a body, so callers have to check after a wait.
    /// </summary>
    static NFColliderUnit? Body(NFUnitInfo child) => NFUnitInfoTools.CheckNoneOrDes(child) ? null : child.unit as NFColliderUnit;
}
