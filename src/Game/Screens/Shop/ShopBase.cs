namespace Keepfall.Game;

/// <summary>A page of the shop.</summary>
public abstract class ShopBase : Component
{
    public SystemType systemType;

    /// <summary>What the merchant says when the page opens.</summary>
    public string greeting = "";

    /// <summary>Without it the page has no tab.</summary>
    public virtual bool HasGoods => true;

    /// <summary>The red dot of the page's tab.</summary>
    public virtual bool HasRedPoint => false;

    /// <summary>Fills the page from the player's data, whether it shows or not.</summary>
    public abstract void Init();

    public virtual void Open()
    {
        Object.Active = true;
        Init();
    }

    /// <summary>Shows one of the page's tabs, if it has any: kinds of gift packs, of resources.</summary>
    public virtual void SwitchTab(int tab) { }

    /// <summary>Reads a parameter of the game such as 1,金币|2,钻石.</summary>
    protected static List<(int Number, string Name)> TabsOf(string parameter) =>
    [
        .. from entry in GamePara.gameConfig.GetVal(parameter, "").Split('|')
           let fields = entry.Split(',')
           select (HashtableTool.ConvertT(fields[0], 0), fields[^1]),
    ];

    /// <summary>Shows a button for each tab, which jumps to it.</summary>
    protected void ShowTabs(SceneObject parent, ShopLiBaoTypeBtn template, List<(int Number, string Name)> tabs, int selected)
    {
        foreach (var (button, tab) in parent.Fill(template, tabs))
        {
            button.Load(tab.Name, systemType, tab.Number.ToString());
            button.Select(tab.Number == selected);
        }
    }
}
