namespace Keepfall.Game;

/// <summary>For models that are shown outside a fight, where no unit starts.</summary>
public interface INFActionMountUIInitShow
{
    /// <summary>Sets the display pose. Must not read the unit.</summary>
    void UIInitShow();
}
