using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// Fires waves of projectiles. It isn't synchronised: ids, start and target must agree on both clients. Lists with a value for each shot repeat
/// when they are too short.
/// </summary>
public sealed partial class NFA_Shoots : NFActionParam
{
    /// <summary>Chooses the curve_, line_ or custom_ lists.</summary>
    public enum ArrowFlyType { 抛物线, 直线, 自定义曲线 }

    /// <summary>The two intervals, or the list of waits.</summary>
    public enum WaitTimeType { 按波次等待, 固定等待时间 }

    /// <summary>One id for each shot.</summary>
    [NFReads<List<int>>(Needed = true)] public string arrowIDs = "";

    [NFReads<byte>(Needed = true)] public string clientID = "";
    [NFParam(NFIDType.Arrow, Needed = true)] public string arrowTemplateID = "";

    /// <summary>Takes each projectile from the pool at its shot instead of all at the start.</summary>
    [NFParam] public bool ignoreTemplatePretreatment;

    /// <summary>Default to the attack point and the world origin.</summary>
    [NFReads<Vector3>] public string? startPos, targetPos;

    /// <summary>Rereads the position in each step that fires a shot.</summary>
    [NFParam] public bool startPosUpdate, targetPosUpdate;

    /// <summary>The number of waves, and of shots in each.</summary>
    [NFFormula] public string? shotWaveCount, shotWaveNum;

    /// <summary>All of a hero's projectiles take the first one's id as their creation index.</summary>
    [NFParam] public bool IfRoleUseSameCreateIndex;

    [NFParam] public WaitTimeType waitTimeType;

    /// <summary>Seconds after each wave and after each shot.</summary>
    [NFFormula] public string? shotWaveInterval, everyShotInterval;

    [NFReads<List<float>>] public string? soildWaitTimeList;

    [NFParam] public bool shootPlayAnim;
    [NFParam] public string? playAnimName;

    /// <summary>Seconds from a shot to its animation.</summary>
    [NFFormula] public string? playAnimWaitTime;

    /// <summary>Runs other nodes of the tree before and after each shot.</summary>
    [NFParam] public bool useStartShootCallAction, useEndShootCallAction;

    [NFParam] public int startShootCallAction, endShootCallAction;

    /// <summary>Seconds before each call.</summary>
    [NFParam] public float startShootCallWaitTime, endShootCallWaitTime;

    /// <summary>Waits <see cref="startShootCallWaitTime"/> after the call instead.</summary>
    [NFParam] public bool startWaitTimeAfterCallBack;

    /// <summary>For the called nodes: the wave, and the shot in it, from 0.</summary>
    [NFWrites<int>] public string? currentShootWave, currentShootWaveNum;

    /// <summary>For the nodes called after a shot: its projectile.</summary>
    [NFWrites<NFUnitInfo>] public string? tempCreateTarget;

    [NFWrites<List<NFUnitInfo>>] public string? createTargetList;
    [NFParam] public ArrowFlyType arrowFlyType;

    /// <summary>The offsets are mirrored for the right side.</summary>
    [NFParam] public bool startOffsetInTeam, endOffsetInTeam;

    /// <summary>The list holds positions, not offsets, unless it is mirrored.</summary>
    [NFParam] public bool coverStartPosByStartOffset, coverEndPosByEndOffset;

    [NFReads<List<Vector3>>] public string? curve_startOffsetList, curve_endOffsetList;
    [NFReads<List<Vector3>>] public string? line_startOffsetList, line_endOffsetList;
    [NFReads<List<Vector3>>] public string? custom_startOffsetList, custom_endOffsetList;

    /// <summary>Degrees, upwards for either side.</summary>
    [NFReads<List<float>>] public string? line_shotAngleList;

    /// <summary>Added to each projectile's "speedrate".</summary>
    [NFReads<List<float>>] public string? speedRandomList;

    public override void MyStart(object? arg)
    {
        base.MyStart(arg);
        RunRoutine(Shoot());
    }

    static T? GetValue<T>(List<T>? list, int index) => list is [_, ..] ? list[index % list.Count] : default;

    IEnumerator Shoot()
    {
        var (waves, shots) = (Math.Max(0, (int)Evaluate(shotWaveCount)), Math.Max(0, (int)Evaluate(shotWaveNum)));
        var byWave = waitTimeType == WaitTimeType.按波次等待;
        var waveWait = byWave ? Evaluate(shotWaveInterval) : 0;
        var shotWaits = byWave ? [Evaluate(everyShotInterval)] : Read<List<float>>(soildWaitTimeList);
        var animWait = Evaluate(playAnimWaitTime);
        var volley = new Volley(this, waves * shots);
        List<NFUnitInfo> fired = [];

        for (var wave = 0; wave < waves; wave++)
        {
            for (var shot = 0; shot < shots; shot++)
            {
                if (useStartShootCallAction || useEndShootCallAction)
                {
                    Write(currentShootWave, wave);
                    Write(currentShootWaveNum, shot);
                }

                if (useStartShootCallAction)
                {
                    if (startShootCallWaitTime > 0 && !startWaitTimeAfterCallBack) yield return QelWaitTime.Wait(startShootCallWaitTime);
                    Call(startShootCallAction);
                    if (startShootCallWaitTime > 0 && startWaitTimeAfterCallBack) yield return QelWaitTime.Wait(startShootCallWaitTime);
                }

                // A called node may have ended the tree.
                if (!Active) yield break;
                var index = wave * shots + shot;
                var arrow = volley.Fire(index, out var facing);
                if (arrow is not null) fired.Add(arrow);
                if (useEndShootCallAction) Write(tempCreateTarget, arrow);
                if (shootPlayAnim)
                {
                    if (animWait > 0) yield return QelWaitTime.Wait(animWait);
                    unit.PlayShot(playAnimName, facing);
                }

                if (useEndShootCallAction)
                {
                    if (endShootCallWaitTime > 0) yield return QelWaitTime.Wait(endShootCallWaitTime);
                    // Other nodes may have overwritten it during the waits.
                    Write(tempCreateTarget, arrow);
                    Call(endShootCallAction);
                }

                if (GetValue(shotWaits, index) is > 0 and var wait) yield return QelWaitTime.Wait(wait);
            }

            if (waveWait > 0) yield return QelWaitTime.Wait(waveWait);
        }

        Write(createTargetList, fired);
        MyStop();
    }

    /// <summary>Starts a node of the tree and follows the transitions that pass at once. The tree itself stays where it is.</summary>
    void Call(int nodeId)
    {
        var node = tree.actions[nodeId];
        for (var count = 0; count < NFActionTree.MostSwitches; count++)
        {
            node.MyStopForce();
            node.Arrive(null);
            var ways = node.nextTransitions;
            var chosen = ways.FindIndex(Passes);
            if (chosen < 0) return;
            for (var i = 0; i <= chosen; i++) ways[i].MyStop();
            node = ways[chosen].end;
        }

        throw new QelException($"单位({unit.Name})的行为树({tree.name})可能存在死循环!!!");

        static bool Passes(NFTransition way)
        {
            if (!way.Active) way.MyStart();
            return way.passed;
        }
    }
}
