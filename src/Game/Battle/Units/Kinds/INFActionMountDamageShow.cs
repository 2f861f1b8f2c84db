namespace Keepfall.Game;

/// <summary>Shows a unit's damage in its look.</summary>
public interface INFActionMountDamageShow
{
    /// <summary>A script has taken over the look.</summary>
    bool Stop { get; set; }

    /// <summary>The castle editor shows the unit.</summary>
    bool UIUsed { get; set; }

    /// <param name="rate">The share of health to show; without it the unit's own.</param>
    void UpdateShow(float? rate = null);
}
