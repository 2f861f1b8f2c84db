namespace Keepfall.Game;

/// <summary>Lets the <see cref="PersonView"/> of this object show the player, as he is at any time.</summary>
public sealed class OwnPerson : Component
{
    ZUserData? player;

    protected override void OnEnable()
    {
        player = ZUserData.instance;
        if (player?.userInfo is null) return;
        player.UserChanged += Show;
        Show();
    }

    protected override void OnDisable() => player?.UserChanged -= Show;

    void Show() => Get<PersonView>()!.Load(player!.GetUser());
}
