using System.Collections;

namespace Keepfall.Game;

/// <summary>An emblem that a guild can have.</summary>
public sealed class ButtonTemp04 : ChoiceButton<ButtonTemp04>
{
    /// <summary>Lies on the chosen one.</summary>
    public Image inUse = null!;
    public Image icon = null!;

    /// <summary>The emblem's number.</summary>
    public int iconName { get; private set; }

    public void Load(Hashtable data)
    {
        UnSelect();
        iconName = data.GetVal("icon", 0);
        icon.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.unionicon, data.GetVal("icon", ""));
    }

    public override void Select() => inUse.Object.Active = true;

    public override void UnSelect() => inUse.Object.Active = false;
}
