namespace Keepfall.Game;

/// <summary>Changes a unit's pictures with its health.</summary>
public interface INFActionMountDamageShow
{
    /// <summary>Set by a script that changes the pictures itself.</summary>
    bool Stop { get; set; }

    /// <summary>The unit is shown in the castle editor, not in a fight.</summary>
    bool UIUsed { get; set; }

    /// <param name="rate">The share of health to show, 0 to 1; null for the unit's own.</param>
    void UpdateShow(float? rate = null);
}
