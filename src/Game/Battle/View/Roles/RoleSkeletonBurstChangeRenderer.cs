namespace Keepfall.Game;

/// <summary>The burst look of a skeletal view: its rigs change their skins.</summary>
public sealed class RoleSkeletonBurstChangeRenderer : RoleBurstChangeRenderer
{
    public Skeleton[] skeletonAnims = [];

    /// <summary>Skin names, one for each skeleton.</summary>
    public string[] startSkeletonTextures = [], burstSkeletonTextures = [];

    public override void ChangeTextures(bool burstState)
    {
        base.ChangeTextures(burstState);
        SetSkins(skeletonAnims, burstState ? burstSkeletonTextures : startSkeletonTextures);
    }
}
