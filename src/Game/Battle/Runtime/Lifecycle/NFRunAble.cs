namespace Keepfall.Game;

/// <summary>A plain fight object that is started and stopped, possibly many times.</summary>
public abstract class NFRunAble : NFInitAble, IHasLife
{
    RunState run;

    public bool Active
    {
        get => run.Active;
        set => run.Active = value;
    }

    /// <summary>Lasts from this start to the next stop. Tie to it whatever must not outlive this use of the pooled object.</summary>
    public Lifetime Life => run.Life;

    public virtual void MyStart()
    {
        QelException.Assert(Inited, "禁止没初始化就启动!");
        if (Active) throw new QelException("重复启动" + GetType().Name);
        Active = true;
    }

    public virtual void MyStop() => Active = false;
}
