namespace Keepfall.LocalServer;

/// <summary>A new player's duels for points, one after the other, on a server of his own. The caller fights them; what they bring is taken and spent.</summary>
public sealed class Career(int seed) : IDisposable
{
    const int DuelsADay = 10, MinutesEach = 4;

    /// <summary>Spending leaves something to take again, such as the next chest's key.</summary>
    const int Rounds = 3;

    /// <summary>What a beginner takes: chests, prizes of the road and of the main task, and what the buildings make.</summary>
    static readonly string[] plain = ["GetBoxPrizeByKey", "GetAward", "GetTaskPrize", "GetBuildHoldonPrize"];

    readonly SimulatedPlayer player = new(seed);
    int duels, room;

    /// <summary>He takes whatever the game offers, and builds better castles.</summary>
    public bool Thorough { get; init; }

    /// <summary>What he wins stays untouched.</summary>
    public bool Idle { get; init; }

    public int Points => player.Read(static me => me.Get<Standing>().Points);

    /// <summary>Finds the next opponent.</summary>
    public FightDataStruct Meet()
    {
        if (duels % DuelsADay == 0) player.Begin(duels / DuelsADay, DuelsADay * MinutesEach);
        duels++;
        player.Call("Matching", GamePara.FIGHT_TYPE_1V1, 0);
        room = player.FindOpponent();
        return FightDataStruct.FromHt(player.Server.Transact(_ => player.Server.Duels.RoomOf(player.Id)!.Setup));
    }

    public void End(bool won)
    {
        player.Fight(room, won);
        player.Spend(MinutesEach);
        if (Idle) return;
        for (var round = 0; round < Rounds; round++)
        {
            Run([.. player.Read(Claims.Waiting).Where(errand => Thorough || plain.Contains(errand.Method))]);
            while (player.Read(Spending.Next) is { Count: > 0 } purchases) Run(purchases);
        }
        Run([.. player.Read(Outfit.Next).Where(errand => Thorough || errand.Method == "UpdateFormation")]);
    }

    public void Dispose() => player.Dispose();

    void Run(List<Errand> errands)
    {
        foreach (var errand in errands) player.Call(errand.Method, errand.Arguments);
    }
}
