/*
 * Moves an enemy from the first to the last point of its entrance path, straight or on an arc,
 * then plays its idle animation and sets the Finished value. Its GETHARM status is lowered at the
 * start and restored through expose, as soon as it is on the screen or else at the end. The points
 * between first and last have no effect.
 */
using System.Collections;
using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>Brings an enemy in along its entrance path. It can't be hurt before it is on the screen.</summary>
public sealed class PVEEnemyEntrance : StageEnemyScript
{
    public enum EntranceType
    {
        原地生成,
        跳入,
        直线进入,
    }

    const string None = "empty";

    /// <summary>The unit's value that tells that it has come in.</summary>
    const string Finished = "入场完成";

    const int EntranceTrack = 2;

    /// <summary>From the start of a leap to the centre of its arc.</summary>
    static readonly Vector3 arcCentre = new(5, -8, 0);

    public EntranceType type;

    /// <summary>Seconds that the way takes.</summary>
    public float entranceTime = 5;

    /// <summary>By <see cref="EntranceType"/>; "empty" for none.</summary>
    public string[] entranceAnimNames = [None, None, None];
    public string idleAnimName = "Standby";

    Routine? entrance;

    protected override void Begin() => Act(ref entrance, Enter());

    protected override void End() => rig?.Clear(EntranceTrack);

    IEnumerator Enter()
    {
        if (rig is null) yield break;
        var expose = Lower(unit, GETHARM, 1);
        yield return null;
        // The unit's own value goes before the field. The result also picks from
        // entranceAnimNames, which therefore needs an entry for each type used.
        type = (EntranceType)unit.GetDefP(StageValues.Entrance, (int)type, noSec: true);
        // Without paths the routine only gives back the status and ends: no idle animation starts
        // and Finished isn't set.
        if (!unit.HasCollecter(StageValues.Paths))
        {
            expose();
            yield break;
        }
        var path = (unit.GetObjP(StageValues.Paths) as Dictionary<string, List<Vector3>>)?.GetValueOrDefault(StageValues.EntrancePath);
        if (type != EntranceType.原地生成 && path is [var start, ..])
        {
            if (entranceAnimNames[(int)type] is not None and var animation) rig.Play(EntranceTrack, animation, loop: true);
            else Log.Error("角色无此方式入场动画！！");
            var onScreen = false;
            var elapsed = 0f;
            while (elapsed < entranceTime)
            {
                yield return null;
                elapsed += Time.Delta;
                // The share is capped at 1, so the last step ends on the last point even when a
                // frame overshoots entranceTime.
                Place = On(start, path[^1], Math.Min(elapsed / entranceTime, 1));
                if (onScreen || !IsOnScreen(Place)) continue;
                expose();
                onScreen = true;
            }
        }
        rig.Clear(EntranceTrack);
        if (type == EntranceType.原地生成 && entranceAnimNames[0] is not None and var appearing)
        {
            rig.Play(EntranceTrack, appearing);
            rig.Queue(EntranceTrack, idleAnimName, loop: true);
        }
        else rig.Play(EntranceTrack, idleAnimName, loop: true);
        // Needed for an enemy that spawned in place or never came on screen; for others this is a
        // second call.
        expose();
        unit.CreateOrSetP<NFCL_CustomBool, bool>(Finished, true);
    }

    Vector3 On(Vector3 start, Vector3 end, float share)
    {
        if (type == EntranceType.直线进入) return Vector3.Lerp(start, end, share);
        var centre = start + arcCentre;
        return centre + Arcs.Slerp(start - centre, end - centre, share);
    }

    /// <summary>
    /// Without a current camera a place counts as on screen, so the status comes back at the first
    /// step.
    /// </summary>
    static bool IsOnScreen(Vector3 place) => NFCamera.current?.cam.WorldToViewport(place) is not { } view || view is { X: < 1, Y: < 1 };
}
