namespace Keepfall.Game;

/// <summary>The burst look of an animator view: its rigs change their skins, and some pictures show in only one of the looks.</summary>
public sealed class RoleAnimBurstChangeRenderer : RoleBurstChangeRenderer
{
    public Skeleton[] animRenderers = [];

    /// <summary>Skin names, one for each skeleton.</summary>
    public string[] startAnimTextures = [], boomAnimTextures = [];

    public Visual[] startShowRenderers = [];

    /// <summary>Shown in the burst look, with the children of their objects.</summary>
    public Visual[] boomShowRenderers = [];

    public override void ChangeTextures(bool burstState)
    {
        base.ChangeTextures(burstState);
        SetSkins(animRenderers, burstState ? boomAnimTextures : startAnimTextures);
        foreach (var visual in startShowRenderers) visual.Enabled = !burstState;
        foreach (var visual in boomShowRenderers)
        {
            visual.Enabled = burstState;
            foreach (var child in visual.Object.Children) child.Active = burstState;
        }
    }
}
