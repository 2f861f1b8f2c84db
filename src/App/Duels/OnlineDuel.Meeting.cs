using Keepfall.Game;
using Keepfall.LocalServer;

namespace Keepfall.Duels;

/// <summary>How the two players of a duel come to meet, and what they have behind them.</summary>
sealed partial class OnlineDuel
{
    /// <summary>The client that plays the replay.</summary>
    const string Viewer = "replay";

    /// <summary>Guides that change duels: a castle of one's own, the gate's gun and the flying pig. Others would lead away from home.</summary>
    static readonly int[] guidesOfDuels = [7, Novice.castleGun, Novice.PIG];

    /// <summary>From the challenge of an arena's master to the fight, in seconds, with some to spare.</summary>
    const double ArenaWait = 100;

    /// <summary>What veterans have, and more than raids ask for.</summary>
    const int RaiderGrade = 15;

    static readonly int[] framesInTick = [1, 2, 3, 6, 14];

    static PlayerKind KindOf(Trial trial, int client) => trial.States[client % trial.States.Length];

    /// <summary>Gives each client its player's guides, and a frame rate.</summary>
    void Settle()
    {
        foreach (var (index, client) in clients.Index())
        {
            if (KindOf(trial, index) == PlayerKind.First)
                peers.Server.Transact(realm => realm.GetPlayer(client.UserId).Get<Guides>().Done.ExceptWith(guidesOfDuels));
            client.Order = $"{LedClient.Settle} {framesInTick[dice.Next(framesInTick.Length)]}";
        }
        Pass(.5);
    }

    /// <summary>The one who comes first gets the left side.</summary>
    void Meet(string type, int left, int right)
    {
        // Raids, arenas and the tournament have hours, and a number of tries for each day.
        if (type is GamePara.FIGHT_TYPE_DoubleCooperation_PVE or GamePara.FIGHT_TYPE_ARENA_WAR) SkipToWorkday(0);
        // One day's rules for all fights: some lock heroes.
        else if (type == GamePara.FIGHT_TYPE_TROPHY) SkipToWorkday(1);
        MakeEqual(type);
        var (first, second) = type switch
        {
            GamePara.FIGHT_TYPE_DEADBALL => (LedClient.SearchBall, LedClient.SearchBall),
            GamePara.FIGHT_TYPE_DoubleCooperation_PVE => (LedClient.SearchRaid, LedClient.SearchRaid),
            GamePara.FIGHT_TYPE_TROPHY => (LedClient.SearchTournament, LedClient.SearchTournament),
            GamePara.FIGHT_TYPE_ARENA_WAR => (LedClient.HoldArena, LedClient.Challenge),
            GamePara.FIGHT_TYPE_FPVSFP => (LedClient.Invite, LedClient.Accept),
            _ => (LedClient.Search, LedClient.Search),
        };
        Left.Order = $"{first} {left} {Right.UserId}";
        Pass(.5);
        Right.Order = $"{second} {right} {Left.UserId}";
        if (type != GamePara.FIGHT_TYPE_ARENA_WAR) return;
        Pass(.5);
        peers.Server.Skip(TimeSpan.FromSeconds(ArenaWait));
    }

    /// <summary>
    /// They meet only with equal points, in an arena also with equal best ones, and raid only with some experience. A tournament's run begins anew when it is
    /// over.
    /// </summary>
    void MakeEqual(string type) => peers.Server.Transact(realm =>
    {
        var players = Array.ConvertAll([Left, Right], client => realm.GetPlayer(client.UserId));
        var (one, other) = (players[0].Get<Standing>(), players[1].Get<Standing>());
        var points = type == GamePara.FIGHT_TYPE_ARENA_WAR ? Math.Max(one.BestPoints, other.BestPoints) : Math.Min(one.Points, other.Points);
        foreach (var player in players)
        {
            player.Get<Standing>().AddPoints(points - player.Get<Standing>().Points);
            if (type == GamePara.FIGHT_TYPE_DoubleCooperation_PVE) Train(player);
            if (type != GamePara.FIGHT_TYPE_TROPHY) continue;
            player.Inventory.Grant(Tournament.Ticket, 1);
            var tournament = player.Get<Tournament>();
            if (tournament is { IsOpen: true, IsOver: true }) tournament.TakeBox();
            if (!tournament.IsOpen) tournament.Enter();
        }
    });

    static void Train(Player player)
    {
        const int MoreThanEnough = 100_000;
        if (player.Get<Heroes>().Grade >= RaiderGrade) return;
        player.Inventory.Grant(ItemId.HeroExperience, MoreThanEnough);
        player.Inventory.Grant(ItemId.HeroFragment, MoreThanEnough);
        while (player.Get<Heroes>().Grade < RaiderGrade) player.Get<Heroes>().RaiseGrade();
    }

    /// <summary>To the next noon on which the tournament is open and isn't played with the ball.</summary>
    /// <param name="stay">Hours after such a noon for which it is early enough.</param>
    void SkipToWorkday(int stay)
    {
        var now = peers.Server.Transact(static realm => realm.Now);
        var noon = now.Date.AddDays(now.Hour >= 12 && now.Hour < 12 + stay ? .5 : 1.5);
        while (noon.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday) noon = noon.AddDays(1);
        if (noon > now.DateTime) peers.Server.Skip(noon - now.DateTime);
    }

    void Pass(double seconds)
    {
        var end = now + seconds;
        RunUntil(() => now >= end);
    }
}
