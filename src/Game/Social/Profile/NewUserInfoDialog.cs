namespace Keepfall.Game;

/// <summary>A player's profile, whose tabs ask it whom it shows.</summary>
[Placeholder("profile")]
public sealed class NewUserInfoDialog : QelSingleton<NewUserInfoDialog>
{
    [RunTime] public int TargetUserId { get; set; }

    public bool IsMe => TargetUserId == ZUserData.instance?.userId;
}
