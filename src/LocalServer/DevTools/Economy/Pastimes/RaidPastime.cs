namespace Keepfall.LocalServer;

/// <summary>Fights against the day's beast, with whoever is found.</summary>
sealed class RaidPastime(SimulatedPlayer player) : Pastime(player)
{
    const double Minutes = 3;

    /// <summary>Which a player takes off the beast, for each of his grades; see docs/balance.md.</summary>
    const float HarmOfGrade = 2500;

    protected override SystemType System => SystemType.世界Boss;

    public override bool Do()
    {
        var (left, harm) = Player.Read(static me =>
            (RaidDamage.Of(me.Realm).HealthAt(me.Now) == 0 ? 0 : me.Get<RaidTries>().Left, me.Get<Heroes>().Grade * HarmOfGrade));
        if (left == 0) return false;
        Player.Call("Matching", GamePara.FIGHT_TYPE_DoubleCooperation_PVE, 0);
        if (Player.AwaitCall() is not { } room) return false;
        Player.Fight(room, won: null);
        var beast = (int)((Hashtable)Player.Call("GetTodayBossInfo")!)["boss_info"]!;
        Player.Call("BossFightEnd", beast, 0, harm, new List<Hashtable> { new() { ["userid"] = Player.Id, ["score"] = harm, ["fight_time"] = 0f } }, 1);
        Player.Spend(Minutes);
        return true;
    }
}
