/*
 * Hands arena pushes to the arena screen, offers invitations, and takes the player into his own
 * fight.
 */
using System.Collections;

namespace Keepfall.Game;

public sealed partial class VNETProtocol
{
    static void ArenaAction(Hashtable action) => ArenaMatchWidget.instance?.ReceiveArenaAction_Data(action);

    static void ArenaInvite(Hashtable invitation)
    {
        // An invitation that comes at a bad moment is dropped, not kept for later.
        if (FreeMoment.IsNow(ByItself.ArenaInvitation)) ZUITool.instance?.Open<ArenaInviteDialog>()?.Open(invitation);
    }

    /// <summary>The player's fight in the ring begins.</summary>
    static void AcceptArenaFight(object? data)
    {
        if (data is not Hashtable room) return;
        ArenaMatchWidget.beforeFight = ArenaMatchWidget.instance?.arenaData;
        // He may have been watching another fight until now.
        if (ZUserData.instance is { } player) player.isWatch = false;
        ZUITool.instance?.ClearOldSkipWidget();
        EnterFight(GamePara.FIGHT_TYPE_ARENA_WAR, room);
    }
}
