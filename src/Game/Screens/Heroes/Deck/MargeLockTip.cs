/*
 * Draws the chains over a tile in two uses. For a locked slot, SetSlotUnlockShow writes the
 * condition on them and prepares the message that ShowRefusal gives on a click. For an unlock
 * animation, LockBgAnim shows them without text and shakes them until the tile calls Hide.
 */
using System.Numerics;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The chains over a locked slot, and over a new card until it breaks free.</summary>
public sealed class MargeLockTip : Component
{
    const int LockedToast = 406, LockedText = 409;

    public Label slotUnlockLabel = null!;

    string refusal = "";

    /// <param name="slot">Its index in the <see cref="SkillDeck"/>.</param>
    public void SetSlotUnlockShow(int slot)
    {
        // The legend slot opens with a system of its own and takes both texts from there. For
        // other slots this is null, and the texts name the grade that opens them.
        var legend = slot == SkillDeck.LegendSlot ? Player.GetSystemUnlockInfo(SystemType.传说技能槽位) : null;
        var unlockLevel = SkillDeck.GradeThatOpens(slot);
        // Breaks the line before "解" to fit the slot: "5级解锁" becomes "5级" above "解锁".
        slotUnlockLabel.Text = (legend?.GetVal("lockStr", "") ?? Language.Get(LockedText, unlockLevel)).Replace("解", "\n解");
        refusal = legend?.GetVal("tipsStr", "") ?? Language.Get(LockedToast, unlockLevel);
        Object.Active = true;
    }

    public void ShowRefusal() => Ui.ShowMessage(refusal);

    public void LockBgAnim()
    {
        Object.Active = true;
        slotUnlockLabel.Text = "";
        Transform.Shake(Prop.LocalPosition, new Vector3(4, 4, 0), 1, 40);
    }

    public void Hide()
    {
        if (!Object.Active) return;
        // The shake is completed, not cut off, so the chains do not stay out of place for the next
        // use.
        Transform.StopTweens(complete: true);
        Object.Active = false;
    }
}
