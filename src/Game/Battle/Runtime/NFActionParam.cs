namespace Keepfall.Game;

/// <summary>A node that is started with what the transition to it brings along, such as the event that opened the way.</summary>
public abstract class NFActionParam : NFAction
{
    public sealed override void MyStart() => throw new QelException("禁止调用!");

    public virtual void MyStart(object? arg) => base.MyStart();

    public sealed override void Arrive(object? para) => MyStart(para);
}
