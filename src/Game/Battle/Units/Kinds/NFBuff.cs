using System.Collections;

namespace Keepfall.Game;

/// <summary>A lasting effect on a unit, with trees of its own. It is listed in the target's <c>nowBuffs</c> while it runs.</summary>
public class NFBuff : NFUnit
{
    /// <summary>The columns that grow with its level, and their display names.</summary>
    public static readonly IReadOnlyList<string> TableLvUpFields = ["interval"], TableLvUpShows = ["持续时间"];

    public const string MY_TAG = "buff";

    /// <summary>The unit that it was made on; null when it hangs on none.</summary>
    [RunTime] public NFUnit? parent;

    /// <summary>Started through the overload that takes a target unit.</summary>
    bool _true;

    /// <summary>The unit that it is on.</summary>
    [RunTime] public NFUnitInfo? addToUnitInfo;

    public event QelEvent<NFStatusType>? OnRetouchState;

    public override NFUnitInfo CreateUnitInfo() => new NFBuffInfo();

    public override void Init(Hashtable info)
    {
        if (Active) return;
        base.Init(info);
        tags!.Add(MY_TAG);
        _true = false;
    }

    /// <summary>Starts the buff on a unit. The overload without a target throws.</summary>
    public virtual void MyStart(byte clientID, int id, NFTeam? team, NFUnitInfo? creater, NFUnitInfo addToUnit, CreateUnitParam createUnitParam)
    {
        addToUnitInfo = addToUnit;
        _true = true;
        MyStart(clientID, id, team, creater, createUnitParam);
        addToUnit.nowBuffs.Add(GetInfo()!);
        addToUnit.OnAddBuff?.Invoke(NFAddBuffEvent.Create(GetInfo(), addToUnit));
    }

    public override void MyStart(byte clientId, int id, NFTeam? team, NFUnitInfo? creater, CreateUnitParam createUnitParam)
    {
        if (Active) return;
        base.MyStart(clientId, id, team, creater, createUnitParam);
        team?.buffs.AddLast(this);
        NFFight.current?.RaiseCreateUnit(GetInfo()!);
        if (!_true)
            throw new QelException(
                "请使用MyStart(byte clientID, int id, NFTeam team, NFUnitInfo creater,NFUnitInfo addToUnit, CreateUnitParam createUnitParam)函数开启Buff");
    }

    public override void MyStop()
    {
        // Read these first: after the base call the pool may reuse this object.
        var (record, target, side) = (GetInfo(), addToUnitInfo, team);
        base.MyStop();
        if (record is not null && target?.nowBuffs.Remove(record) == true) target.OnRemoveBuff?.Invoke(NFAddBuffEvent.Create(record, target));
        side?.buffs.Remove(this);
    }

    public override void TrueStop(bool isSelf)
    {
        if (!this.IsLive()) return;
        base.TrueStop(isSelf);
        if (!isSelf) team?.buffs.Remove(this);
    }

    public override void ChangeTeam(NFTeam oldTeam, NFTeam newTeam)
    {
        base.ChangeTeam(oldTeam, newTeam);
        oldTeam.buffs.Remove(this);
        newTeam.buffs.AddLast(this);
    }

    public void RetouchState(NFStatusType nFStatusType) => OnRetouchState?.Invoke(nFStatusType);
}
