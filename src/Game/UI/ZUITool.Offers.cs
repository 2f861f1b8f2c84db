using System.Collections;

namespace Keepfall.Game;

/// <summary>The offers of other players that come up by themselves.</summary>
public sealed partial class ZUITool
{
    public InviteWarDialog? currentInviteWarDialog => SCanvas.Object.FindBelow<InviteWarDialog>();

    public GetChallengeDialog? currentGetChallengeDialog => SCanvas.Object.FindBelow<GetChallengeDialog>();

    public InviteWgt? currentInviteWgt => SCanvas.Object.FindBelow<InviteWgt>();

    /// <summary>The open dialog in which an offer of this kind shows: friends and raids have one, challenges the other.</summary>
    public FightOfferDialog? OfferDialog(int fightType) => fightType is 0 or 3 ? currentInviteWarDialog : currentGetChallengeDialog;

    /// <summary>Shows an offer to fight, unless the player looks for an opponent or sees another one of its kind.</summary>
    public void OpenFightDialog(Hashtable offer)
    {
        var type = offer.GetVal("fight_type", 0);
        if (MatchSuperDialog.current is not null || OfferDialog(type) is not null) return;
        FightOfferDialog dialog = type is 0 or 3 ? AddDialog<InviteWarDialog>() : AddDialog<GetChallengeDialog>();
        dialog.userId = offer.GetVal("userid", 0);
    }

    public void OpenArenaInviteDialog(Hashtable invitation) => AddDialog<ArenaInviteDialog>().Open(invitation);
}
