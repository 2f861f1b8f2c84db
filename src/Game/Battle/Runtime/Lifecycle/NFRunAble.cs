namespace Keepfall.Game;

/// <summary>A lasting object of the fight that is started and stopped, possibly many times.</summary>
public abstract class NFRunAble : NFInitAble
{
    public bool Active { get; set; }

    public virtual void MyStart()
    {
        QelException.Assert(Inited, "禁止没初始化就启动!");
        if (Active) throw new QelException("重复启动" + GetType().Name);
        Active = true;
    }

    public virtual void MyStop() => Active = false;
}
