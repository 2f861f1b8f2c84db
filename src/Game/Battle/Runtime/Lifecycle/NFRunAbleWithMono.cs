namespace Keepfall.Game;

/// <summary>A component of the fight that is started and stopped, possibly many times. It stops when it is destroyed.</summary>
public abstract class NFRunAbleWithMono : NFInitAbleWithMono, IHasLife
{
    [RunTime] public bool ComponentDestroyed;
    RunState run;

    [RunTime]
    public bool Active
    {
        get => run.Active;
        set => run.Active = value;
    }

    /// <summary>Lasts from this start to the next stop. Tie to it whatever must not outlive this use of the pooled object.</summary>
    public Lifetime Life => run.Life;

    public virtual void MyStart()
    {
        if (!Inited) throw new QelException("禁止没初始化就启动!" + Object.GetPath());
        if (Active) throw new QelException("重复启动!" + Object.GetPath());
        Active = true;
    }

    public virtual void MyStop() => Active = false;

    protected override void OnDestroy()
    {
        if (Active) MyStop();
        ComponentDestroyed = true;
    }
}
