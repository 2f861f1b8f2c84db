namespace Keepfall.Game;

/// <summary>The core of a castle challenge. The mode runs at double speed while it stands.</summary>
public class NFActionMount_CastleCore : UnitScript<NFServant>
{
    const float Speed = 2;

    protected override void Begin() => QelFixedUpdateManager.current?.newGuiderTimeScale = Speed;
}
