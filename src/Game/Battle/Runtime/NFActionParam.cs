namespace Keepfall.Game;

/// <summary>A node that is started with the transition's payload, such as the event that triggered it.</summary>
public abstract class NFActionParam : NFAction
{
    public sealed override void MyStart() => throw new QelException("禁止调用!");

    public virtual void MyStart(object? arg) => base.MyStart();

    public sealed override void Arrive(object? para) => MyStart(para);
}
