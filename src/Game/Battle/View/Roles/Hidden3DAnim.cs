namespace Keepfall.Game;

/// <summary>When the role's injured animation starts, plays a clip (such as a helmet flying off) and hides pictures for good.</summary>
public sealed class Hidden3DAnim : Component
{
    public ClipPlayer? playAnimation;
    public string playAnimName = "Injured";
    public Visual[] hiddenRenderers = [];

    protected override void OnWake() => Get<RoleBase>()!.OnInjuredStart += InjuredStart;

    void InjuredStart()
    {
        playAnimation?.Object.Active = true;
        playAnimation?.Play(playAnimName);
        foreach (var visual in hiddenRenderers) visual.Enabled = false;
    }
}
