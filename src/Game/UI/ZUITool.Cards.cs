/*
 * Opens dialogs for skills, heroes and comments; the first two hand back the dialog or null, while
 * comments open only after the server has answered.
 */
using System.Collections;

namespace Keepfall.Game;

public sealed partial class ZUITool
{
    /// <summary>Returns null if one is open already.</summary>
    /// <param name="isOtherView">Read-only: hides the card's actions.</param>
    public SkillInfoDialog? OpenSkillInfoDialog(int id, bool isOtherView, CardInfoToolType type)
    {
        // Null also comes back when Open yields no dialog.
        if (SkillInfoDialog.current is not null || Open<SkillInfoDialog>() is not { } dialog) return null;
        dialog.OpenDialog(id, isOtherView, type);
        return dialog;
    }

    /// <inheritdoc cref="OptionalDialog.Open"/>
    public OptionalDialog? OpenSixUnLockHeroPanel(int level, int tip = OptionalDialog.HeroChoice, bool isFirst = false, bool isMail = false)
    {
        var dialog = Open<OptionalDialog>();
        dialog?.Open(level, tip, isFirst, isMail);
        return dialog;
    }

    public void OpenComment(int targetId) => ZServer.instance?.Call("GetComment", (code, data) =>
    {
        // Any code but 0 opens nothing; with code 0, data that is no Hashtable reaches Load as
        // null.
        if (code == 0) Open<CommentPanel>()?.Load(data as Hashtable);
    }, targetId);
}
