using System.Collections;

namespace Keepfall.Game;

/// <summary>Opening the shop's dialogs.</summary>
public sealed partial class ZUITool
{
    /// <summary>See <see cref="Game.OpenBox.OpenDialog"/>.</summary>
    public void PVPBoxDialogOpen(Hashtable data, Action<int>? buy = null, Action? cancel = null, bool canBuySome = false) =>
        Open<OpenBox>()?.OpenDialog(data, buy, cancel, canBuySome);

    public BuySomeDialog? OpenBuySomeDialog(Hashtable goods)
    {
        var dialog = Open<BuySomeDialog>();
        dialog?.Load(goods);
        return dialog;
    }

    /// <param name="id">A skill or castle part.</param>
    public void OpenPurposeCardDialog(int id) => Open<PurposeCarDialog>()?.Open(id);
}
