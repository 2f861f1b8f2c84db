namespace Keepfall.Game;

/// <summary>What opens without the player's doing. Of several that wait, the first of these comes first.</summary>
public enum ByItself
{
    NextPrize,
    NextChest,
    Unlock,
    Story,
    RealName,
    GuildLeft,
    GuildJoined,
    Invitation,
    RaidInvitation,
    Guide,
    SeasonEnd,
    SeasonStart,
    PassPrizes,
    PassNews,
    RankNews,
    TierPack,
    Challenge,
    ArenaInvitation,
    IdleChest,
    Notices,
    LevelPack,
    TriggeredPack,
    Rating,
    Festival,
    MapEvent,
    Toast,
    Renewal,
}
