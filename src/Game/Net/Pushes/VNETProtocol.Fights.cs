using System.Collections;

namespace Keepfall.Game;

public sealed partial class VNETProtocol
{
    /// <summary>A result that arrived before its fight was loaded. The fight ends with it as soon as it starts.</summary>
    public Hashtable? fightStopHt;

    /// <summary>Whether both players have entered the room. Handlers are removed after the first call.</summary>
    public static event QelEvent<bool>? OnConfirmBatConn;

    /// <summary>Raised for every fight result.</summary>
    public static event QelEvent<Hashtable>? OnRecEndFight;

    public void EndFight(Hashtable result)
    {
        OnRecEndFight?.Invoke(result);
        var player = ZUserData.instance;
        var type = player?.fightData?.type ?? "null";
        Log.Info($"{DateTime.Now:HH:mm:ss}结束战斗 type = {type}");
        if (type == "trophy") player!.FlushAllTrophys();
        if (NFFight.current is not { } fight) fightStopHt = result;
        else if (NFFightSync.current is { } relay) relay.End(result);
        else fight.MyStop(result);
    }

    /// <summary>The fight that the player watches is over.</summary>
    static void EndFight2(int result)
    {
        Log.Info("EndFight2=============================" + result);
        NFFightSave.watchEnd = true;
        NFFightSave.fightResult = result;
    }

    static void OtherGiveUp(int roomId) => Log.Info("OtherGiveUp===================================roomId:" + roomId);

    static void ConfirmBatConn(bool confirmed)
    {
        if (OnConfirmBatConn is not { } waiting) return;
        OnConfirmBatConn = null;
        waiting(confirmed);
        // Without the opponent the search goes on, and can be cancelled again.
        if (confirmed) MatchWidget.instance?.matchingDialog?.concelMatchBtn?.ForgetClicked();
    }
}
