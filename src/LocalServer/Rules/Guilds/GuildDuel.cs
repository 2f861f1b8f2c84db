namespace Keepfall.LocalServer;

/// <summary>A friendly duel between two members of a guild, for whose achievements it counts.</summary>
sealed class GuildDuel(int guild, int a, int b) : RoomKind(GamePara.FIGHT_TYPE_GPVSFP)
{
    public override string RoomType => "guild_apply";

    public override void Ended(Realm realm, Outcome? ofLeft)
    {
        if (ofLeft is not null) Guild.Find(realm, guild)?.CountSparring(a, b);
    }
}
