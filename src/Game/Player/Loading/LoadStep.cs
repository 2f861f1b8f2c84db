namespace Keepfall.Game;

/// <summary>One loader of the load after login.</summary>
/// <param name="Start">Sends the call; null when there is nothing to fetch.</param>
/// <param name="IsVital">The home screen can't open without it, so the player is asked to retry. Other failures only leave their feature empty.</param>
sealed record LoadStep(Func<ZUserData, QelRequest?> Start, bool IsVital = false)
{
    /// <summary>Behind the loading screen, in this order.</summary>
    public static readonly LoadStep[] FirstStage =
    [
        // PENDING(features): the rows of the other features, in both stages
        new(static player => player.FlushAllRoles(), IsVital: true),
        new(static player => player.FlushCastleDatas(), IsVital: true),
        new(static player => player.FlushMargeInfos(), IsVital: true),
        new(static player => player.FlushCastleComs(), IsVital: true),
        new(static player => player.FlushPurposeCardInfos()),
        new(static player => player.FlushPedestalSkinRequest()),
    ];

    /// <summary>In the background, while the home screen opens.</summary>
    public static readonly LoadStep[] SecondStage =
    [
        new(static player => player.FlushCornucopiaDate(mask: false)),
        new(static player => player.GetUserCastleCards()),
        new(static player => player.FlushFormations()),
        new(static player => player.FlushAllSkins()),
        new(static player => player.GetBlackFriendData(mask: false)),
        new(static player => player.FlushCastleItemSkinRequest()),
        new(static player => player.FlushPedestalSkinRequest()),
        new(static player => player.FlushUserBoxsInfos()),
    ];
}
