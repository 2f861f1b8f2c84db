using System.Collections;

namespace Keepfall.Game;

/// <summary>A block of a castle or a platform of the map: it can be stood on, broken, repaired or made indestructible.</summary>
public sealed partial class NFStage : NFHarmableUnit, INFActionMountDamageShow
{
    public const string MY_TAG = "stage";

    /// <summary>The keys of its row that grow with its level, and their names on screen.</summary>
    public static readonly IReadOnlyList<string> TableLvUpFields = ["hp"], TableLvUpShows = ["血量"];

    /// <summary>The shapes whose tops units stand on. The map builder fills the list after <see cref="Init"/>.</summary>
    public readonly List<Shape> standColls = [];

    [RunTime] public bool canStand = true;

    /// <summary>False while it is hidden.</summary>
    [RunTime] public bool canUsed;

    /// <summary>When it is destroyed it is only hidden, until its side repairs it.</summary>
    [RunTime] public bool canRepair;

    /// <summary>Seconds of repair done, and needed.</summary>
    [RunTime] public float repairingTime, repairMaxTime;

    /// <summary>It has moved or changed its look, so its side reads its bounds again at every refresh.</summary>
    [RunTime] public bool changePos;

    /// <summary>Call <see cref="SetDestroyType"/> after changing it.</summary>
    [RunTime] public bool cantDestroy;

    /// <summary>Indestructible, but at a health of 1 it loses its collider and counts as destroyed (<see cref="GiveWay"/>).</summary>
    bool givesWay;

    public override void Init(Hashtable info)
    {
        if (Active) return;
        base.Init(info);
        standColls.Clear();
        tags!.Add(MY_TAG);
        unitType = (UnitType)info.GetVal("unittype", 0);
        canStand = info.GetVal("canstand", 0) == 1;
        changePos = givesWay = false;
    }

    public override void MyStart(byte clientId, int id, NFTeam? team, NFUnitInfo? creater, CreateUnitParam createUnitParam)
    {
        if (Active) return;
        base.MyStart(clientId, id, team, creater, createUnitParam);
        team?.stages.AddLast(this);
        team?.hasStageChangeCount = true;
        canRepair = GetDefP("canrepair", 0) == 1;
        cantDestroy = info.GetVal("cantdestroy", 0) == 1;
        lockHP |= cantDestroy;
        if (info.ContainsKey("cantdestroy")) SetDestroyType();
        NFFight.current?.RaiseCreateUnit(GetInfo()!);
        UpdateDamageShow(1);
    }

    public override void MyStop()
    {
        // Before the base: its last step returns the unit to its pool.
        if (Active) LeaveTeam();
        base.MyStop();
    }

    public override void ChangeTeam(NFTeam oldTeam, NFTeam newTeam)
    {
        base.ChangeTeam(oldTeam, newTeam);
        oldTeam.stages.Remove(this);
        newTeam.stages.AddLast(this);
    }

    public override void MyDestroy(NFDestroyEvent? msg)
    {
        if (!Active) return;
        if (cantDestroy)
        {
            hp = 1;
            TriggerHPChanged(0);
            return;
        }
        Hidden(msg);
        if (canStand) team?.canStandStageChange = true;
        if (!canRepair || team is null) base.MyDestroy(msg);
        else if (!team.destroyStageList.Contains(GetInfo()!))
        {
            team.destroyStageList.AddLast(GetInfo()!);
            ShowStop();
            RaiseMyDestroy(msg);
        }
    }

    public override void Hidden(NFDestroyEvent? e)
    {
        if (!this.IsLive()) return;
        base.Hidden(e);
        nfCollider.IgnoreFilter();
        nfCollider.CanUseCollider = false;
        canUsed = false;
    }

    public override void Show()
    {
        base.Show();
        if (GetInfo() is { } record) team?.destroyStageList.Remove(record);
        if (nfCollider.Active) nfCollider.ResetFilter();
        nfCollider.CanUseCollider = true;
        canUsed = true;
    }

    /// <summary>Merges effects into the stage's own; existing entries win.</summary>
    public override void SetEffect(Dictionary<NFResType, Dictionary<string, string>>? effects)
    {
        if (effects is null) return;
        // A copy, because all units of a template share the dictionary.
        var merged = this.effects?.ToDictionary(entry => entry.Key, entry => entry.Value.ToDictionary()) ?? [];
        foreach (var (occasion, names) in effects)
        {
            if (!merged.TryGetValue(occasion, out var own)) merged[occasion] = own = [];
            foreach (var (tag, name) in names) own.TryAdd(tag, name);
        }
        this.effects = merged;
    }

    /// <summary>Applies <see cref="cantDestroy"/> to the health rules.</summary>
    public void SetDestroyType()
    {
        lockHPValue = cantDestroy ? 1 : -1;
        lockHP &= cantDestroy;
        givesWay = cantDestroy && !lockHP;
    }

    /// <summary>Tells its side that its shapes have moved or changed.</summary>
    public void StageMoveChange()
    {
        changePos = true;
        team?.hasStageChangePos = true;
        if (canStand) team?.canStandStageChange = true;
    }

    protected override void OnWake()
    {
        base.OnWake();
        PrepareLooks();
        OnHPChanged += _ =>
        {
            UpdateShow();
            if (givesWay && hp <= 1) GiveWay();
        };
    }

    /// <summary>Marks the stage destroyed and disables its collider, but leaves it visible.</summary>
    void GiveWay()
    {
        var record = GetInfo()!;
        record.destroyed = true;
        team?.stages.Remove(this);
        nfCollider.CanUseCollider = false;
        StageMoveChange();
        RaiseMyDestroy(NFDestroyEvent.OfItself(this));
    }

    void LeaveTeam()
    {
        if (team is null) return;
        team.hasStageChangeCount = true;
        team.stages.Remove(this);
        team.destroyStageList.Remove(GetInfo()!);
        team.ForgetSurfaces(this);
        foreach (var side in team.others) side.ForgetSurfaces(this);
    }
}
