namespace Keepfall.Game;

/// <summary>The side menu of the home screen.</summary>
[Placeholder("home")]
public sealed class OtherSetting : QelSingleton<OtherSetting>
{
    /// <summary>The mark of new mail.</summary>
    public SceneObject? mailTip;

    public void FlushMail(bool show)
    {
        if (mailTip.Live() is { } tip) tip.Active = show;
    }
}
