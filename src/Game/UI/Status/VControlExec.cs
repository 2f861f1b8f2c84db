namespace Keepfall.Game;

/// <summary>Invokes a template-bound callback.</summary>
public sealed class VControlExec : VControlBase
{
    public Callback? runFun;

    public override void Apply() => runFun?.Invoke();

    /// <summary>A clone doesn't share the callback: it starts with an empty one.</summary>
    public override void CloneFrom(ViewAction from)
    {
        base.CloneFrom(from);
        runFun = new();
    }

    public override string GetName() => "运行函数";
}
