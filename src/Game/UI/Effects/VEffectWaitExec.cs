using System.Collections;

namespace Keepfall.Game;

/// <summary>Calls a method and awaits its result: a task, an iterator or an <see cref="IWait"/>.</summary>
public sealed class VEffectWaitExec : VEffectCall
{
    public override async ValueTask Play() => await (Call() switch
    {
        Task task => new ValueTask(task),
        ValueTask task => task,
        IWait wait => wait.Over(),
        IEnumerator body => Owner.StartRoutine(body).Over(),
        _ => throw new InvalidOperationException($"{method} gives nothing to wait for"),
    });

    public override string GetName() => $"执行函数并等待 [{NameOf(go)}]: {method}";
}
