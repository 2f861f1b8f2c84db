namespace Keepfall.Game;

/// <summary>Calls a method without waiting for what it starts.</summary>
public sealed class VEffectExec : VEffectCall
{
    public override ValueTask Play()
    {
        Call();
        return default;
    }

    public override string GetName() => $"执行函数 [{NameOf(go)}]: {method}";
}
