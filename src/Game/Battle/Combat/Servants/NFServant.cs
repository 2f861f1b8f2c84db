using System.Collections;

namespace Keepfall.Game;

/// <summary>A fighting unit that a side has summoned or placed on its castle.</summary>
public class NFServant : NFActionUnit
{
    public const string MY_TAG = "servant";

    const float ControlForce = 100;

    static readonly object FullRate = 1f;

    /// <summary>It is a part of a castle.</summary>
    [RunTime] public bool isCastle;

    public override void Init(Hashtable info)
    {
        if (Active) return;
        base.Init(info);
        tags!.Add(MY_TAG);
        unitType = (UnitType)info.GetVal("unittype", 0);
        isCastle = info.GetVal("dependcastle", 0) != 0;
        // A slowing status can only change a value that the row has.
        if (trans is not null && !info.ContainsKey("speedrate")) this.info["speedrate"] = FullRate;
    }

    public override void MyStart(byte clientId, int id, NFTeam? team, NFUnitInfo? creater, CreateUnitParam createUnitParam)
    {
        if (Active) return;
        base.MyStart(clientId, id, team, creater, createUnitParam);
        if (trans is not null)
        {
            trans.limitBound = team?.moveRange;
            SetControl();
        }
        NFFight.current?.RaiseCreateUnit(GetInfo()!);
    }

    public override void MyStartMain()
    {
        base.MyStartMain();
        if (Active && team?.servants.Contains(this) == false) team.servants.AddLast(this);
    }

    public override void ChangeTeam(NFTeam oldTeam, NFTeam newTeam)
    {
        base.ChangeTeam(oldTeam, newTeam);
        if (oldTeam.servants.Remove(this)) newTeam.servants.AddLast(this);
    }

    public override void MyStop()
    {
        // First: the base call returns the servant to the pool.
        team?.servants.Remove(this);
        base.MyStop();
    }

    public override void TrueStop(bool isSelf)
    {
        if (!isSelf) team?.servants.Remove(this);
        base.TrueStop(isSelf);
    }

    /// <summary>Sets high control forces, so that it reaches its target speed almost at once. Two templates keep their own.</summary>
    public void SetControl()
    {
        if (templateId is "YP_31050" or "YP_50036") return;
        trans?.SetControlForceX(ControlForce);
        trans?.SetControlForceY(ControlForce);
    }
}
