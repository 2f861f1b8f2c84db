using System.Collections;

namespace Keepfall.Game;

/// <summary>How a unit is made ready and started, again for each life.</summary>
public partial class NFUnit
{
    /// <summary>Keeps its positions up to date.</summary>
    [RunTime] public QelRoutine? mainCoro;

    public event QelEvent<NFUnit>? OnMyStart;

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
        (_showSliderUI, showStorage) = (true, false);

        baseInfo = info;
        this.info = new(info);
        if (isNew) statusVal = new(this.info);
        else statusVal.Reset(this.info);
        autoLock = info.GetVal("autolock", 0) == 1;
        templateId = info.GetVal<string>("id");
        tags ??= NFTag.Create(info.GetVal("tags", ""));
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
        createTime = QelFixedUpdateManager.time;
        MyStartMain();
    }

    /// <summary>The second half of the start, with which it can be seen and acts.</summary>
    public virtual void MyStartMain()
    {
        Object.Active = true;
        if (GetInfo() is { } record) SetUnit(record);
        foreach (var tree in actionTrees) tree.MyStart();
        OnMyStart?.Invoke(this);
    }

    /// <summary>What there is to do in each step.</summary>
    public virtual void MainActionUpdate(NFUnitInfo record) => posInfos.Update(this, forced: false);
}
