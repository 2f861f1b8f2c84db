using System.Collections;

namespace Keepfall.Game;

/// <summary>An area that acts on the units in it, such as a wind zone or a trap.</summary>
public class NFRangeItem : NFColliderUnit
{
    public const string MY_TAG = "rangeitem";

    /// <summary>The columns that grow with its level, and their display names.</summary>
    public static readonly IReadOnlyList<string> TableLvUpFields = ["force", "time", "attack"], TableLvUpShows = ["范围物体风力", "范围物体持续时间", "攻击力"];

    public override void Init(Hashtable info)
    {
        if (Active) return;
        base.Init(info);
        tags!.Add(MY_TAG);
        unitType = (UnitType)info.GetVal("unittype", 0);
    }

    public override void MyStart(byte clientId, int id, NFTeam? team, NFUnitInfo? creater, CreateUnitParam createUnitParam)
    {
        if (Active) return;
        base.MyStart(clientId, id, team, creater, createUnitParam);
        team?.rangeitems.AddLast(this);
        NFFight.current?.RaiseCreateUnit(GetInfo()!);
    }

    public override void ChangeTeam(NFTeam oldTeam, NFTeam newTeam)
    {
        base.ChangeTeam(oldTeam, newTeam);
        if (oldTeam.rangeitems.Remove(this)) newTeam.rangeitems.AddLast(this);
    }

    public override void MyStop()
    {
        // Before the base: its last step returns the unit to its pool.
        team?.rangeitems.Remove(this);
        base.MyStop();
    }

    public override void TrueStop(bool isSelf)
    {
        base.TrueStop(isSelf);
        if (!isSelf) team?.rangeitems.Remove(this);
    }
}
