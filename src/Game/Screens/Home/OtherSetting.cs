namespace Keepfall.Game;

/// <summary>A side menu that slides in over the home screen. Its template binds the entries that only open a dialog.</summary>
public sealed class OtherSetting : QelSingleton<OtherSetting>
{
    public UiRect? bg;
    public SceneObject? newMailImgTip;

    public void FlushMail(bool newmail) => newMailImgTip.Live()?.Active = newmail;

    public void OpenNoticeEvnt() => ZUITool.instance?.SkipWidget(SystemType.购买资源, ResourceType.Gem.GetEnumToIndexStr());

    public void OnClickShop() => ZUITool.instance?.SkipWidget(SystemType.商城);

    public void Close()
    {
        ZSoundTool.PlaySound("Panel_Close");
        Object.GetOrAdd<CanvasGroup>().FadeOut(.35f);
        bg?.Tween(Prop.AnchoredX, bg.Size.X, .5f);
        Object.Destroy(.35f);
    }

    protected override void OnStart()
    {
        bg?.Tween(Prop.AnchoredX, 0, .35f);
        FlushMail(ZUserData.instance?.newMailTip == true);
    }
}
