/*
 * Keeps a pooled unit in its team's enemys list from MyStart to MyStop, moving it when the team
 * changes.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>A monster of the PvE modes.</summary>
public class NFEnemy : NFSpecialActionUnit
{
    public const string MY_TAG = "enemy";

    const float ControlForcePerMass = 2.667f;

    [RunTime] public bool isBoss;

    public override void Init(Hashtable info)
    {
        if (Active) return;
        base.Init(info);
        // A pooled object may still carry true from its previous use.
        isBoss = false;
        tags!.Add(MY_TAG);
        // Mass 3 gives 3 * 2.667 = 8.001; without a mass the force is 0.
        trans?.SetControlForceX(info.GetVal("mass", 0f) * ControlForcePerMass);
        trans?.SetControlForceY(0);
    }

    public override void MyStart(byte clientId, int id, NFTeam? team, NFUnitInfo? creater, CreateUnitParam createUnitParam)
    {
        if (Active) return;
        base.MyStart(clientId, id, team, creater, createUnitParam);
        team?.enemys.AddLast(this);
        LimitToOwnSide();
        NFFight.current?.RaiseCreateUnit(GetInfo()!);
    }

    public override void MyStop()
    {
        // Before the base: its last step returns the unit to its pool.
        team?.enemys.Remove(this);
        base.MyStop();
    }

    public override void ChangeTeam(NFTeam oldTeam, NFTeam newTeam)
    {
        base.ChangeTeam(oldTeam, newTeam);
        // Only a listed unit moves over, so one already stopped is not added to the new team.
        if (oldTeam.enemys.Remove(this)) newTeam.enemys.AddLast(this);
    }
}
