namespace Keepfall.Game;

/// <summary>Both players' banners while they pick their skills.</summary>
public sealed class DeadBallBanPickPanel : Component
{
    public BanPickUserInfo leftUser = null!, rightUser = null!;

    /// <summary>Completed by the code that runs the picking.</summary>
    [RunTime] public QelRequest? banPickRequest { get; private set; }

    public QelRequest Open() => banPickRequest = new(nameof(DeadBallBanPickPanel));
}
