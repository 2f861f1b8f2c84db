namespace Keepfall.Game;

/// <summary>A hero's rig on a screen.</summary>
public sealed class HeroFigure : Component
{
    const string Idle = "Standby";

    Skeleton Rig => Get<Skeleton>()!;

    /// <summary>The skin that the played hero wears.</summary>
    public static int PlayedSkin => ZUserData.instance is { } player ? player.GetHeroWearSkin(player.CurrentFormationId) : 0;

    public void Show(int skinId) => Rig.SkinName = GamePara.GetHead(GamePara.GetSkinTemplate(skinId).GetVal("prefabid", ""));

    public void Loop(string animation = Idle) => Rig.Play(0, animation, loop: true);

    public void PlayOnce(string animation)
    {
        Rig.Play(0, animation);
        Rig.Queue(0, Idle, loop: true);
    }
}
