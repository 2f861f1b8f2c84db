using System.Collections;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Keepfall.Game;

/// <summary>Shows where a castle weapon would shoot while its card is dragged: along the x axis of this object, with the <see cref="Line"/> on it.</summary>
public sealed class NFActionMountPVELineTip : Component
{
    public enum TipType
    {
        抛物线 = 1,
        直线,
    }

    const float Reach = 45;
    const int MaxSteps = 200;

    /// <summary>World units. Shorter pieces of a parabola are joined, which saves ray casts.</summary>
    const float MinRayLength = .5f;

    public TipType tipType;

    /// <summary>Tags as in a skill's "assistdata". For a parabola the launch speed and the gravity come before them.</summary>
    public string assistdata = "";

    readonly PenetrationPulse pulse = new();
    readonly HashSet<NFCollider> passed = [];
    readonly List<Vector3> path = [];
    Routine? showTask;
    SceneObject? boomPSObj;

    /// <param name="nFTeam">The side that would fire.</param>
    public void ShowTip(NFTeam nFTeam)
    {
        HiddenTip();
        var shot = new Shot(new(assistdata), nFTeam.type);
        if (tipType == TipType.直线) showTask = StartRoutine(LineTask(shot));
        else if (tipType == TipType.抛物线) showTask = StartRoutine(CurveTask(shot));
    }

    public void HiddenTip()
    {
        showTask?.Stop();
        showTask = null;
        path.Clear();
        passed.Clear();
        Draw();
        boomPSObj.Live()?.Destroy();
        boomPSObj = null;
    }

    protected override void OnDestroy() => HiddenTip();

    IEnumerator LineTask(Shot shot)
    {
        while (true)
        {
            yield return null;
            var start = Transform.Position.SetZ(0);
            var way = Transform.Right.SetZ(0).Unit() * Reach;
            var remaining = shot.Penetration;
            passed.Clear();
            path.Clear();
            path.Add(start);
            path.Add(shot.Cast(start, way, ref remaining, passed) ?? start + way);
            Draw();
        }
    }

    IEnumerator CurveTask(Shot shot)
    {
        var launch = AimThrow.Parse(shot.Data);
        var boomRange = shot.Data.Tag(NFSkillTips.BOOMRANGE);
        boomPSObj = NFSkillTips.current!.boomPSPool.Get("")!;
        boomPSObj.Active = false;
        SceneObject[] markers = [boomPSObj];
        var stops = new Vector3?[1];
        while (true)
        {
            yield return null;
            NFSkillTips.GetParabolicList(Transform.Position.XY(), Transform.Right.XY() * launch.Speed, launch.Gravity, 1, MaxSteps, Reach, path);
            stops[0] = CutPath(shot);
            Draw();
            if (boomRange > 0) NFSkillTips.ShowBoom(markers, stops, boomRange);
        }
    }

    /// <summary>Drops the points after the obstacle that stops the shot, and returns where it ends.</summary>
    Vector3 CutPath(Shot shot)
    {
        passed.Clear();
        var remaining = shot.Penetration;
        var anchor = path[0];
        for (var i = 1; i < path.Count; i++)
        {
            var stretch = path[i] - anchor;
            if (stretch.Length() <= MinRayLength && i < path.Count - 1) continue;
            anchor = path[i];
            var stop = shot.Cast(anchor, stretch, ref remaining, passed);
            if (remaining > 0) continue;
            path.RemoveRange(i + 1, path.Count - i - 1);
            return stop ?? anchor;
        }
        return path[^1];
    }

    void Draw()
    {
        Get<Line>().Live()?.SetPoints(CollectionsMarshal.AsSpan(path));
        pulse.Cross(passed);
        pulse.UpdatePenetrationState(NFSkillTips.current);
    }

    /// <summary>Decides which units stop a shot of the given side.</summary>
    sealed class Shot(AssistData data, TeamType side)
    {
        readonly bool ignoreStrut = data.Flag(NFSkillTips.IGNORESTAGESTRUT), ignoreTop = data.Flag(NFSkillTips.IGNORESTAGETOP);
        readonly bool stopAtTop = data.Flag(NFSkillTips.STOPATSTAGETOP);
        readonly bool stopAtRole = data.Flag(NFSkillTips.STOPATROLE, true), stopAtServant = data.Flag(NFSkillTips.STOPATSERVANT);

        public AssistData Data => data;

        public float Penetration { get; } = (int)data.Tag(NFSkillTips.PENETRATION);

        public Vector3? Cast(Vector3 from, Vector3 way, ref float remaining, HashSet<NFCollider> passed) =>
            NFSkillTips.CalculatePenetrate(from, way, way.Length(), ref remaining, passed, side, ignoreStrut, ignoreTop, stopAtTop, stopAtRole, stopAtServant);
    }
}
