using System.Collections;

namespace Keepfall.Game;

/// <summary>A skill or a part in a list from which it can be dragged.</summary>
public abstract class ShowItemBase : Component
{
    /// <summary>The part of the list that can be seen.</summary>
    public QelFun<UiRect>? GetParentViewPort;

    public abstract void Load(int id);

    /// <param name="isAnim">It comes in after the delay.</param>
    public abstract void Load(Hashtable data, bool isAnim, float animaDelay);

    public abstract int GetId();

    public abstract bool CanDrag();

    public abstract bool CanClick();

    public abstract void SetDes();

    public abstract void SetPSShow();

    /// <summary>Refreshes the "can upgrade" mark.</summary>
    public abstract void FlushCanLvUpTip();
}
