namespace Keepfall.Game;

/// <summary>Red packets to choose from.</summary>
public sealed class RedBagDialog : DialogBase<RedBagDialog>
{
    public RedBagItem[] redBagItems = [];
}
