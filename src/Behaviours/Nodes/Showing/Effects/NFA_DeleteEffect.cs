namespace Keepfall.Game;

/// <summary>Ends an effect. It leaves its parent first, so that it can fade out where it is.</summary>
public sealed class NFA_DeleteEffect : NFInstantAction
{
    /// <summary>Names the property that holds the effect.</summary>
    [NFReads<FightEffect>(Needed = true)] public string effectTemplateName = "";

    protected override void Run(object? arg)
    {
        if (Read<FightEffect>(effectTemplateName).Live() is not { effectActive: true } effect) return;
        effect.Object.SetParent(NFFight.current?.Object, keepWorld: true);
        effect.MyStop();
    }
}
