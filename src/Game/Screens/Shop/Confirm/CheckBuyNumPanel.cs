using System.Collections;

namespace Keepfall.Game;

/// <summary>Asks for the player's word before something is bought or chosen.</summary>
[Placeholder("shop")]
public sealed class CheckBuyNumPanel : Component
{
    /// <summary>The player chooses one of several items. He can't leave before the server has taken his choice.</summary>
    public const int ChooseItem = 2;

    Action<Hashtable>? action;

    public Hashtable? data { get; private set; }

    /// <summary>Null while one is open.</summary>
    /// <param name="action">Gets the server's answer.</param>
    public static CheckBuyNumPanel? OpenShopConfirmPanel(int openType, Action<Hashtable> action, Hashtable data)
    {
        var panel = ZUITool.instance?.Open<CheckBuyNumPanel>();
        if (panel is not null) (panel.action, panel.data) = (action, data);
        return panel;
    }

    /// <summary>The server has taken the choice.</summary>
    public void Complete(Hashtable answer)
    {
        action?.Invoke(answer);
        Object.Destroy();
    }
}
