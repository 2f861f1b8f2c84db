using System.Globalization;

namespace Keepfall.Game;

/// <summary>The ways into the ring: from the menus, back after a login, and back after a fight.</summary>
public sealed partial class ArenaMatchWidget
{
    /// <summary>The upper end of the highest zone.</summary>
    const int Endless = 999999;

    /// <summary>The parameters name the arena that the player left to choose his hero. Without them the arenas of his zone open.</summary>
    public void Arrive(SystemType system, string[] parameters)
    {
        if (Array.ConvertAll(parameters, static text => int.TryParse(text, CultureInfo.InvariantCulture, out var id) ? id : 0) is [var zone, var arena]
            && IsInRoomOf(arena))
            Call<ArenaData>(_GetArenaData_, left =>
            {
                if (left is null) ShowOwnZone();
                else this.Live()?.Open(left);
            }, zone, arena);
        else ShowOwnZone();
    }

    /// <summary>Goes back into an arena from anywhere. When it can't be entered, the main screen opens.</summary>
    public static void OpenWidget(string host, int port, int arenaZoneID, int arenaID)
    {
        if (IsInRoomOf(arenaID)) Enter(true);
        else JoinArena(host, port, arenaID, Enter);

        void Enter(bool joined)
        {
            if (joined) Ask<ArenaData>(_GetArenaData_, arena => NFFight.GoHome(arena is { code: 0 } ? () => Show(arena) : null), arenaZoneID, arenaID);
            else
            {
                NFFight.GoHome();
                ZUITool.instance?.CloseAllWaitingMask();
            }
        }
    }

    /// <summary>Goes back to the arena from which the player went to fight or to watch.</summary>
    public static void ReturnFromFight() =>
        Call<ArenaData>(_GetArenaData_, arena => NFFight.GoHome(arena is null ? null : () => Show(arena)), currentZoneID, currentRoomID);

    /// <summary>The player has left the arenas for something else, whichever way. A master who doesn't come back loses his throne after a while.</summary>
    public static void LeaveRoom()
    {
        if (TServer.instance is not { Connected: true } room) return;
        room.Close();
        // Its server would notice that only seconds later, and a fight could call the player back meanwhile.
        VServer.current?.manager.Call("LeftRoom", room.roomId);
    }

    /// <summary>The panels show what has changed since the player went to fight.</summary>
    static void Show(ArenaData arena)
    {
        ZUITool.instance?.OpenWidget<ArenaMatchWidget>();
        instance?.arenaData = beforeFight?.arenaID == arena.arenaID ? beforeFight : null;
        beforeFight = null;
        instance?.Open(arena);
    }

    /// <summary>The zone of the player's best points; below all zones, the lowest.</summary>
    public static int OwnZone =>
        GamePara.GetCurrentLeiTaiZoneID(ZUserData.instance!.GetMaxWeiWang()) is >= 0 and var zone ? zone : GamePara.leitai_conf.Keys.Min();

    /// <summary>The player's best points let him fight in the zone.</summary>
    public static bool MayFightIn(int zone) => GamePara.GetCurrentLeiTaiZoneID(ZUserData.instance!.GetMaxWeiWang()) == zone;

    /// <summary>The same; who may not is told whom the zone is for.</summary>
    public static bool RequireBand(int zone)
    {
        if (MayFightIn(zone)) return true;
        var (from, to) = GamePara.GetCurrentArenaZoneData(zone);
        ZUITool.instance?.ShowMessage(Language.Get(LanguageValueType.擂台赛无法参与).QelFormat(from, to));
        return false;
    }

    /// <summary>The points of a zone's players, as the game says them.</summary>
    public static string BandOf(int zone)
    {
        var (from, to) = GamePara.GetCurrentArenaZoneData(zone);
        return to >= Endless ? $"{from}以上" : $"{from}~{to}";
    }

    static bool IsInRoomOf(int arena) => TServer.instance is { Connected: true } chat && chat.roomId == arena;

    void ShowOwnZone()
    {
        if (GamePara.leitai_conf.Count == 0) return;
        LoadZone(OwnZone, zone =>
        {
            if (zone is null) ZUITool.instance?.SkipWidget(SystemType.玩法);
            else this.Live()?.Open(zone);
        });
    }
}
