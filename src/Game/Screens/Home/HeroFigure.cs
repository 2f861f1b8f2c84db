namespace Keepfall.Game;

/// <summary>A hero's rig on a screen.</summary>
public sealed class HeroFigure : Component
{
    const string Idle = "Standby";

    Skeleton Rig => Get<Skeleton>()!;

    /// <summary>The skin that the played hero wears.</summary>
    public static int PlayedSkin => ZUserData.instance is { } player ? player.GetHeroWearSkin(player.CurrentFormationId) : 0;

    /// <summary>The name of a skin's look in the rig, which is also that of its portrait.</summary>
    public static string LookOf(int skinId) => GamePara.GetSkinTemplate(skinId).GetVal("look", "archer");

    public void Show(int skinId) => Rig.SkinName = LookOf(skinId);

    public void Loop(string animation = Idle) => Rig.Play(0, animation, loop: true);

    public void PlayOnce(string animation)
    {
        Rig.Play(0, animation);
        Rig.Queue(0, Idle, loop: true);
    }
}
