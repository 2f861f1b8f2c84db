namespace Keepfall.LocalServer;

/// <summary>Entering the game and staying in it.</summary>
static class LoginCalls
{
    const int NotLoggedIn = -401;
    const int SwitchCount = 14;

    /// <summary>The client shows what the login server gave it: at a login, and again after each lost connection.</summary>
    [Call(Anonymous = true)]
    static string Auth(Session session, Realm realm, Hashtable shown)
    {
        var id = shown.GetVal("uid", 0);
        if (!realm.Server.Tickets.Admits(id, shown.GetVal("subid", 0), shown.GetVal("token", ""))) throw new RefusedException("登录已失效，请重新登录", NotLoggedIn);
        var player = realm.GetPlayer(id);
        if (player.IsDeleted) throw new RefusedException(Accounts.DeletedText, NotLoggedIn);
        session.Enter(player);
        var visits = player.Get<Visits>();
        if (visits.Registered) return "OK_LOGIN";
        visits.Registered = true;
        return "OK_REGISTER";
    }

    /// <summary>
    /// Follows a login, never a reconnect. The client numbers its calls anew, so the answers kept for the last one must go. It brings the time, too,
    /// because much in the record counts from now.
    /// </summary>
    [Call(Repeatable = true)]
    static Hashtable MLogin(Player player, int id)
    {
        if (id != player.Id) throw new RefusedException("玩家不符", NotLoggedIn);
        new AnswerLog(player.Realm.Database, id).Clear();
        player.Get<Visits>().LastSeen = player.Now;
        player.Get<HomeMinutes>().Enter();
        player.Get<Greetings>().Visit();
        RaidDamage.PayLastDay(player.Realm);
        if (player.Get<Letters>().HasOpen) player.Push("MailNeedRead", new Hashtable { ["code"] = 1 });
        return new(UserRecord.Of(player)) { ["timestamp"] = player.Now.ToUnixTimeSeconds(), ["utc_offset"] = player.Now.TotalOffsetMinutes };
    }

    [Call]
    static Hashtable GetUserData(Player player) => UserRecord.Of(player);

    /// <summary>Brings the time, and for each feature switch the channels where it is off.</summary>
    [Call]
    static object Heart(Realm realm) => new
    {
        timestamp = realm.Now.ToUnixTimeSeconds(),
        utc_offset = realm.Now.TotalOffsetMinutes,
        new_mail = false,
        horse_tb = new { notice = SeasonNotice.At(realm.Now) },
        all_close_tb = Enumerable.Range(1, SwitchCount).Select(id => new { id, channels = IsOn(id, realm) ? "" : VServer.GetAppChannelId() }),
    };

    /// <summary>The client's probe of a silent connection.</summary>
    [Call(Anonymous = true, On = Service.All)]
    static void Test() { }

    [Call(Anonymous = true, On = Service.All)]
    static string TestString(string text) => text;

    /// <summary>Pages of the festival that would have nothing to show are off.</summary>
    static bool IsOn(int feature, Realm realm) => feature switch
    {
        5 => realm.Server.Codes.Any(realm.Today),
        7 => OfficialAccount.Exists(realm.Server.Options),
        10 => realm.Server.Options.Till,
        13 => realm.Server.Options.Shared,
        _ => true,
    };
}
