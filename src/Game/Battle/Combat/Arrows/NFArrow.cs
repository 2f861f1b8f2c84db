using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A projectile: shot at a target position, it flies until its range, its time or a contact ends it. This file holds its lifecycle.</summary>
public partial class NFArrow : NFHarmableUnit
{
    public const string MY_TAG = "arrow";

    /// <summary>Anchors for the effects of the states it carries.</summary>
    public Transform[] stateEffectTranses = [];

    [RunTime] public Vector3 targetPos;

    Held<NFUnit> heldTarget;

    /// <summary>The unit that a tree has aimed it at, for its scripts; null once that unit has stopped.</summary>
    [RunTime]
    public NFUnit? targetUnit
    {
        get => heldTarget.Value;
        set => heldTarget = value?.Hold() ?? default;
    }

    /// <summary>Where its flight began, after the start offset.</summary>
    [RunTime] public Vector3 originalPos;

    /// <summary>Its node in the team's arrow list, reused to avoid allocation.</summary>
    LinkedListNode<NFHarmableUnit>? teamEntry;

    Trail[] trails = [];
    OutScreenTip? outScreenTip;

    /// <summary>A monster's projectile in an exploration fight, which the exploration world moves.</summary>
    bool MovedByWorld => ExplorationRates.On && info.GetVal("isMonster", false);

    /// <summary>Shows a marker at the top of the screen while it flies above the view.</summary>
    [RunTime] public bool checkOutScreen;

    /// <summary>The marker, made when first needed; null when none is wanted or there is no canvas.</summary>
    public OutScreenTip? GetOutScreenTipObj => outScreenTip.Live() ?? (checkOutScreen ? outScreenTip = OutScreenTip.Create() : null);

    public override NFUnitInfo CreateUnitInfo() => new NFArrowInfo();

    public override void Init(Hashtable info)
    {
        if (Active) return;
        base.Init(info);
        tags!.Add(MY_TAG);
        unitType = (UnitType)info.GetVal("unittype", 0);
        dontAutoRotate = false;
        groupId = null;
        colliders.Clear();
        startFrameTime = FightSeconds;
    }

    public sealed override void MyStart(byte clientId, int id, NFTeam? team, NFUnitInfo? creater, CreateUnitParam createUnitParam) =>
        throw new QelException("禁止调用");

    /// <summary>Shoots it at a position in the world.</summary>
    public void MyStart(byte clientId, int id, NFTeam? team, NFUnitInfo? createrInfo, float x, float y, float z, CreateUnitParam createUnitParam)
    {
        if (Active) return;
        isDes = false;
        targetPos = new(x, y, z);
        targetUnit = null;
        base.MyStart(clientId, id, team, createrInfo, createUnitParam);
        // A start handler may have ended it.
        if (!Active) return;
        originalPos = Transform.Position;
        BeginFlight();
        Join(this.team);
        ReadContactRules();
        foreach (var trail in trails) trail.Clear();
    }

    public override void MyStartMain()
    {
        if (NFFight.current is not { } fight) return;
        CancelDestroyWait();
        selfDestory = otherDestroy = false;
        Launch();
        checkOutScreen = GetDefP("checkOutScreen", false);
        base.MyStartMain();
        fight.RaiseCreateUnit(GetInfo()!);
    }

    public override void ChangeTeam(NFTeam oldTeam, NFTeam newTeam)
    {
        base.ChangeTeam(oldTeam, newTeam);
        if (teamEntry?.List is not null) Join(newTeam);
    }

    public override void MyStop()
    {
        // First: the base call returns the arrow to the pool.
        LeaveFlight();
        base.MyStop();
    }

    public override void TrueStop(bool isSelf)
    {
        LeaveFlight();
        base.TrueStop(isSelf);
    }

    protected override void OnWake()
    {
        base.OnWake();
        trails = [.. Object.FindAllBelow<Trail>(inactiveToo: true)];
        OnCollide += ArrowCollide;
    }

    protected override void OnLateFrame()
    {
        if (checkOutScreen && Active) GetOutScreenTipObj?.Follow(this);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        outScreenTip.Live()?.Object.Destroy();
    }

    void LeaveFlight()
    {
        CancelDestroyWait();
        flight?.Stop();
        fuse?.Stop();
        Join(null);
        checkOutScreen = false;
        outScreenTip.Live()?.Hide();
    }

    void Join(NFTeam? side)
    {
        teamEntry ??= new(this);
        teamEntry.List?.Remove(teamEntry);
        side?.arrows.AddLast(teamEntry);
    }
}
