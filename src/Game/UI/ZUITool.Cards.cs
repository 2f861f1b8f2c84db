namespace Keepfall.Game;

public sealed partial class ZUITool
{
    /// <summary>Null while one is open.</summary>
    /// <param name="isOtherView">Only to read: nothing can be done with the card.</param>
    public SkillInfoDialog? OpenSkillInfoDialog(int id, bool isOtherView, CardInfoToolType type)
    {
        if (SkillInfoDialog.current is not null || Open<SkillInfoDialog>() is not { } dialog) return null;
        dialog.OpenDialog(id, isOtherView, type);
        return dialog;
    }
}
