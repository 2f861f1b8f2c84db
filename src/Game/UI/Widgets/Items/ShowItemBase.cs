using System.Collections;

namespace Keepfall.Game;

/// <summary>Base of the skills and parts in a list from which they can be dragged.</summary>
public abstract class ShowItemBase : Component
{
    /// <summary>Returns the list's viewport.</summary>
    public QelFun<UiRect>? GetParentViewPort;

    public abstract void Load(int id);

    /// <param name="isAnim">Animates its appearance, after <paramref name="animaDelay"/> seconds.</param>
    public abstract void Load(Hashtable data, bool isAnim, float animaDelay);

    public abstract int GetId();

    public abstract bool CanDrag();

    public abstract bool CanClick();

    public abstract void SetDes();

    public abstract void SetPSShow();

    /// <summary>Refreshes the "can upgrade" mark.</summary>
    public abstract void FlushCanLvUpTip();
}
