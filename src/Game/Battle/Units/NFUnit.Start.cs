using System.Collections;

namespace Keepfall.Game;

/// <summary>How a unit is made ready and started, again for each life.</summary>
public partial class NFUnit
{
    UnitTask? mainTask;

    /// <summary>Its life has begun; its trees run.</summary>
    public event QelEvent<NFUnit>? OnMyStart;

    /// <summary>A tree has restarted it for another side.</summary>
    public QelEvent<NFUnit>? OnRestartEvent;

    public sealed override void Init() => throw new QelException("禁止调用!");

    public sealed override void MyStart() => throw new QelException("禁止调用!");

    /// <summary>Makes it a unit of the kind that the row describes. One that runs stays as it is.</summary>
    public virtual void Init(Hashtable info)
    {
        if (Active) return;
        var isNew = !Inited;
        base.Init();
        uInfo = null;
        OnAttack = null;
        OnShowSliderUIChanged = null;
        OnStopLogicChanged = null;
        (_showSliderUI, showStorage, states) = (true, false, 0);
        StopEffects();

        baseInfo = info;
        this.info = new(info);
        if (isNew) statusVal = new(this.info);
        else statusVal.Reset(this.info);
        autoLock = info.GetVal("autolock", 0) == 1;
        templateId = info.GetVal<string>("id");
        tags = NFTag.Create(info.GetVal("tags", ""));
        extInfo ??= ExtensionOf(info);
        (effects, sounds) = (extInfo.effects, extInfo.sounds);
        if (!templateId.IsNullOrEmpty()) nFLvUpInfo ??= GamePara.GetNFLvUpInfo(templateId, NFFight.IsPve && !info.GetVal("isMonster", false));

        try
        {
            // The last life's values belong to its record now.
            collecters = [];
            foreach (var record in extInfo.collecters?.Values ?? Enumerable.Empty<NFClassInfo>()) collecters[record.name!] = NFCollecterBase.Create(this, record);
            if (isNew) MakeTrees();
            else RenewTrees();
        }
        catch (Exception e)
        {
            // Nobody is going to start it, or to take it back.
            Object.Destroy();
            throw new QelException($"单位({templateId})配置有问题!{e.Message}");
        }
        ClearSkills();
        InitMain();
    }

    /// <summary>For what kinds of units have to make ready besides.</summary>
    public virtual void InitMain() { }

    /// <summary>Begins its life.</summary>
    /// <param name="clientId">The client that makes it.</param>
    /// <param name="id">Its number there.</param>
    public virtual void MyStart(byte clientId, int id, NFTeam? team, NFUnitInfo? creater, CreateUnitParam createUnitParam)
    {
        if (Active) return;
        base.MyStart();
        (this.clientId, this.id, this.createUnitParam, this.creater) = (clientId, id, createUnitParam, creater);
        (unitLevel, quality, _team) = (createUnitParam.createLevel, createUnitParam.createQuality, team);
        (createTime, ending, tempDesEvent) = (QelFixedUpdateManager.time, false, null);
        createrRole = creater?.type == typeof(NFRole) ? creater : creater?.createrRole;
        createrBase = creater?.createrBase ?? creater;

        UnitDataLvUp();
        this.info["unitlevel"] = unitLevel;
        (mainTask ??= new(this)).Begin(Runner);
        if (autoLock) NFController.current?.SetAutoLockUnit(this);
        MyStartMain();
    }

    /// <summary>The second half of the start, with which it can be seen and acts.</summary>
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
        // A node can take trees away.
        foreach (var tree in actionTrees.ToArray()) tree.MyStart();
        OnMyStart?.Invoke(this);
    }

    /// <summary>What there is to do in each step.</summary>
    public virtual void MainActionUpdate(NFUnitInfo record) => posInfos.Update(this, forced: false);

    /// <summary>Runs what goes on when the unit itself pauses or is switched off.</summary>
    protected internal Component Runner => NFFight.current ?? (Component)this;

    /// <summary>What the kind of a row has beyond it.</summary>
    internal static NFExt ExtensionOf(Hashtable row) =>
        row.GetVal("isMonster", false) || row.GetVal<string>("id") is not { Length: > 0 } id ? NFExt.Create(null, useCache: true) : ConfigFile.GetExt(id);

    void MakeTrees()
    {
        foreach (var tree in extInfo!.actiontrees?.Values ?? Enumerable.Empty<NFTreeInfo>())
            if (!tree.dontUse) actionTrees.Add(NFActionTree.Create(this, tree, null));
    }

    /// <summary>Gives the trees of the last life a new one; those of skills go.</summary>
    void RenewTrees()
    {
        foreach (var tree in actionTrees) tree.MyStop();
        actionTrees.RemoveAll(skillTrees.ContainsValue);
        foreach (var tree in actionTrees) tree.Init(this, tree.info, null);
    }

    /// <summary>Calls the unit once a step, beginning with the second one after its start.</summary>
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
