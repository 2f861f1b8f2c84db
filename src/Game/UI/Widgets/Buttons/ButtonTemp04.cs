/*
 * Shows one emblem and its mark; a click only raises the base class's event, so a listener has to
 * move the mark.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>A selectable guild emblem.</summary>
public sealed class ButtonTemp04 : ChoiceButton<ButtonTemp04>
{
    /// <summary>The selection mark.</summary>
    public Image inUse = null!;
    public Image icon = null!;

    /// <summary>The emblem's number.</summary>
    public int iconName { get; private set; }

    public void Load(Hashtable data)
    {
        // A reused entry may still carry the mark from its previous data.
        UnSelect();
        iconName = data.GetVal("icon", 0);
        icon.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.unionicon, data.GetVal("icon", ""));
    }

    public override void Select() => inUse.Object.Active = true;

    public override void UnSelect() => inUse.Object.Active = false;
}
