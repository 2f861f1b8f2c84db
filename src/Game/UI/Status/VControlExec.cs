namespace Keepfall.Game;

/// <summary>Makes the calls that the template bound.</summary>
public sealed class VControlExec : VControlBase
{
    public Callback? runFun;

    public override void Apply() => runFun?.Invoke();

    /// <summary>Calls belong to one setter alone: the clone begins without any.</summary>
    public override void CloneFrom(ViewAction from)
    {
        base.CloneFrom(from);
        runFun = new();
    }

    public override string GetName() => "运行函数";
}
