namespace Keepfall.LocalServer;

/// <summary>The game server's side of duels: finding one, returning to one, and its result.</summary>
static class MatchCalls
{
    const int AlreadyMatched = -4;

    [Call]
    static object Matching(Player player, string type, int retry = 0)
    {
        if (type == GamePara.FIGHT_TYPE_DoubleCooperation_PVE) player.Realm.Server.Raids.Search(player);
        else Search(player, type);
        return new { need_time = Matchmaker.ExpectedWait(player.Realm) };
    }

    static void Search(Player player, string type)
    {
        Refuse.Unless(type is GamePara.FIGHT_TYPE_1V1 or GamePara.FIGHT_TYPE_DEADBALL or GamePara.FIGHT_TYPE_TROPHY, "这个玩法暂未开放");
        var ofRun = type == GamePara.FIGHT_TYPE_1V1 ? null : player.Get<Tournament>().SearchFor(type);
        player.Realm.Server.Duels.Search(player, ofRun ?? new DuelSearch(type));
    }

    [Call]
    static object? CheckMatching(Player player) => Address(player, player.Realm.Server.Duels.Poll(player));

    [Call]
    static void CancelMatching(Player player, string type)
    {
        if (type == GamePara.FIGHT_TYPE_DoubleCooperation_PVE)
        {
            player.Realm.Server.Raids.EndSearch(player.Id);
            return;
        }
        var hall = player.Realm.Server.Duels;
        if (hall.RoomOf(player.Id) is not null) throw new RefusedException("匹配已经成功", AlreadyMatched);
        hall.Matchmaker.Cancel(player.Id);
    }

    /// <summary>Asked after a login. A duel with a resident ran on the client that is gone, so it is lost.</summary>
    [Call]
    static object? CheckBattle(Player player)
    {
        var (hall, raids) = (player.Realm.Server.Duels, player.Realm.Server.Raids);
        var room = hall.RoomOf(player.Id);
        if (room is { HasResident: false, HasStarted: true }) return Address(player, room);
        // At home nothing would tell him of a raid that he still waits for.
        raids.EndSearch(player.Id);
        raids.Leave(player);
        if (room is null) return null;
        hall.Leave(player);
        return new { is_npc_sync = true };
    }

    [Call]
    static void GiveUp(Player player, int roomId)
    {
        var server = player.Realm.Server;
        if (server.Duels.RoomOf(player.Id) is not { } room || room.Id != roomId) return;
        server.Duels.Leave(player);
        if (room.Kind.AreAllies) server.Raids.Leave(player);
    }

    [Call]
    static Hashtable? ConfirmEndFight(Player player) => player.Realm.Server.Duels.LastResult(player.Id);

    /// <summary>Null when there is nothing to see; a duel with a resident sends no events.</summary>
    [Call]
    static object? ReadyWatchFight(Player player, int userId)
    {
        var found = player.Realm.Server.Duels.RoomOf(userId) ?? player.Realm.Server.Arenas.FightOf(userId);
        if (found is not { IsRelayed: true, HasStarted: true } room || room.SeatOf(player.Id) is not null) return null;
        room.WatchedSides[player.Id] = room.SeatOf(userId)!;
        return Address(player, room);
    }

    static Hashtable? Address(Player player, Room? room) => room is null ? null : player.Realm.Server.Duels.AddressOf(room, player.Id);
}
