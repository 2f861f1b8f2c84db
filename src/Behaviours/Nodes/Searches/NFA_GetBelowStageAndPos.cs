using System.Numerics;

namespace Keepfall.Game;

/// <summary>Finds the platform under a position, and the point on its top.</summary>
public sealed class NFA_GetBelowStageAndPos : NFInstantAction
{
    /// <summary>How far a platform's top may lie above the position.</summary>
    const float Tolerance = .3f;

    /// <summary>The y returned where there is no platform.</summary>
    const float Ground = -4.9f;

    [NFReads<Vector3>(Needed = true)] public string? posStr;

    /// <summary>The side to search. By default all sides, starting with the left.</summary>
    [NFReads<NFTeam>] public string? fromTeam;

    /// <summary>Goes on with the other sides when the given one has no platform there.</summary>
    [NFParam] public bool allowSearchOther;

    [NFWrites<Vector3>] public string? findPos;

    /// <summary>Keeps its value where there is no platform.</summary>
    [NFWrites<NFUnitInfo>] public string? findUnit;

    readonly List<NFTeam> sides = [];

    protected override void Run(object? arg)
    {
        var position = Read<Vector3>(posStr);
        var given = Read<NFTeam>(fromTeam);
        var first = given ?? NFFight.current!.teamL;
        sides.Clear();
        sides.Add(first);
        if (given is null || allowSearchOther) sides.AddRange(first.others);
        NFStage? stage = null;
        Area bounds = default;
        foreach (var side in sides)
        {
            stage = side.CheckStage(position, Tolerance, out bounds, ignoreNull: true);
            if (stage?.team == side) break;
        }
        if (stage is not null) Write(findUnit, stage.GetInfo());
        Write(findPos, position.SetY(stage is null ? Ground : bounds.Max.Y));
    }
}
