using System.Collections;

namespace Keepfall.Game;

/// <summary>Initialising and starting a unit; both run again each time it comes from the pool.</summary>
public partial class NFUnit
{
    UnitTask? mainTask;

    /// <summary>Raised after the unit and its trees have started.</summary>
    public event QelEvent<NFUnit>? OnMyStart;

    /// <summary>Raised when a tree has restarted the unit for another side.</summary>
    public QelEvent<NFUnit>? OnRestartEvent;

    public sealed override void Init() => throw new QelException("禁止调用!");

    public sealed override void MyStart() => throw new QelException("禁止调用!");

    /// <summary>Sets the unit up from its table row. Does nothing while it is active.</summary>
    public virtual void Init(Hashtable info)
    {
        if (Active) return;
        var isNew = !Inited;
        base.Init();
        uInfo = null;
        OnAttack = null;
        OnShowSliderUIChanged = null;
        OnStopLogicChanged = null;
        _showSliderUI = true;
        showStorage = false;
        states = 0;
        StopEffects();

        baseInfo = info;
        this.info = new(info);
        if (isNew) statusVal = new(this.info);
        else statusVal.Reset(this.info);
        autoLock = info.GetVal("autolock", 0) == 1;
        templateId = info.GetVal<string>("id");
        tags = NFTag.Create(info.GetVal("tags", ""));
        extInfo ??= ExtensionOf(info);
        effects = extInfo.effects;
        sounds = extInfo.sounds;
        if (!templateId.IsNullOrEmpty()) nFLvUpInfo ??= GamePara.GetNFLvUpInfo(templateId, NFFight.IsPve && !info.GetVal("isMonster", false));

        try
        {
            // A new dictionary: the previous use's record still holds the old one.
            collecters = [];
            foreach (var record in extInfo.collecters?.Values ?? Enumerable.Empty<NFClassInfo>())
                collecters[record.name!] = NFCollecterBase.Create(this, record);
            if (isNew) MakeTrees();
            else RenewTrees();
        }
        catch (Exception e)
        {
            // Nobody will start this object or return it to the pool.
            Object.Destroy();
            throw new QelException($"单位({templateId})配置有问题!{e.Message}", e);
        }
        ClearSkills();
        InitMain();
    }

    /// <summary>Subclass hook, called at the end of <c>Init</c>.</summary>
    public virtual void InitMain() { }

    /// <summary>Starts the unit; <c>Init</c> must have been called.</summary>
    /// <param name="clientId">The client that creates and owns it.</param>
    /// <param name="id">The unit's id on that client.</param>
    public virtual void MyStart(byte clientId, int id, NFTeam? team, NFUnitInfo? creater, CreateUnitParam createUnitParam)
    {
        if (Active) return;
        base.MyStart();
        this.clientId = clientId;
        this.id = id;
        this.createUnitParam = createUnitParam;
        this.creater = creater;
        unitLevel = createUnitParam.createLevel;
        quality = createUnitParam.createQuality;
        _team = team;
        createTime = QelFixedUpdateManager.time;
        ending = false;
        tempDesEvent = null;
        createrRole = creater?.type == typeof(NFRole) ? creater : creater?.createrRole;
        createrBase = creater?.createrBase ?? creater;

        UnitDataLvUp();
        info["unitlevel"] = unitLevel;
        (mainTask ??= new(this)).Begin(Runner);
        if (autoLock) NFController.current?.SetAutoLockUnit(this);
        MyStartMain();
    }

    /// <summary>The second half of <c>MyStart</c>: shows the unit, registers its record and starts its trees.</summary>
    public virtual void MyStartMain()
    {
        if (GetDefP("followsize", 0, noSec: true) == 1) Transform.LocalScale = new(createUnitParam!.createSizeRate);
        Object.Active = true;
        foreach (var anim in Object.FindAllBelow<NFDestoryAnim>()) anim.Init();
        Show();
        ShowStart();

        var record = GetInfo()!;
        SetUnit(record);
        record.destroyed = false;
        record.createrBase = createrBase ??= record;
        // A copy, because a node can remove trees.
        foreach (var tree in actionTrees.ToArray()) tree.MyStart();
        OnMyStart?.Invoke(this);
    }

    /// <summary>Called once a step.</summary>
    public virtual void MainActionUpdate(NFUnitInfo record) => posInfos.Update(this, forced: false);

    /// <summary>Host for routines that must go on while the unit is paused or inactive.</summary>
    public Component Runner => NFFight.current ?? (Component)this;

    /// <summary>The effects, sounds, collecters and trees for a row; empty for monsters and rows without an id.</summary>
    internal static NFExt ExtensionOf(Hashtable row) =>
        row.GetVal("isMonster", false) || row.GetVal<string>("id") is not { Length: > 0 } id ? NFExt.Create(null, useCache: true) : ConfigFile.GetExt(id);

    void MakeTrees()
    {
        foreach (var tree in extInfo!.actiontrees?.Values ?? Enumerable.Empty<NFTreeInfo>())
            if (!tree.dontUse) actionTrees.Add(NFActionTree.Create(this, tree, null));
    }

    /// <summary>Rebuilds a pooled unit's own trees and drops its skill trees.</summary>
    void RenewTrees()
    {
        foreach (var tree in actionTrees) tree.MyStop();
        actionTrees.RemoveAll(skillTrees.ContainsValue);
        foreach (var tree in actionTrees) tree.Init(this, tree.info, null);
    }

    /// <summary>Calls <c>MainActionUpdate</c> once a step, from the second step after the start.</summary>
    sealed class UnitTask(NFUnit unit) : LastingRoutine
    {
        bool late;

        public void Begin(Component owner)
        {
            late = false;
            Start(owner);
        }

        public override bool MoveNext()
        {
            if (late) unit.MainActionUpdate(unit.GetInfo()!);
            late = true;
            return true;
        }

        public override long SpareTurns(float step) => 0;
    }
}
