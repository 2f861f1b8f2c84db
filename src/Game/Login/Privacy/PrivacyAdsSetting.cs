namespace Keepfall.Game;

/// <summary>The switch for personalised adverts, stored for each user.</summary>
public sealed class PrivacyAdsSetting : PrivacySettingBase
{
    const string Key = "IndividuationAds";
    const float SlideSeconds = .15f;

    public Image ads_image = null!;
    public UiRect circle_rectTrans = null!;

    /// <summary>The pictures of the switch and of its knob for off and on.</summary>
    public Sprite[] ads_sprites = [], circle_sprites = [];

    /// <summary>Distance of the knob from the middle of the switch.</summary>
    public float knobOffset;

    Tween slide;

    public override void Open()
    {
        base.Open();
        SetCirclePostion(JRedPointTools.GetBool(Key), 0);
    }

    public void OnClickAds()
    {
        if (slide.Active) return;
        var on = !JRedPointTools.GetBool(Key);
        JRedPointTools.SetBool(Key, on);
        Settings.Save();
        SetCirclePostion(on, SlideSeconds);
    }

    void SetCirclePostion(bool on, float seconds)
    {
        slide = circle_rectTrans.Tween(Prop.AnchoredX, on ? knobOffset : -knobOffset, seconds).With(Ease.Linear)
            .WhenDone(() =>
            {
                ads_image.Sprite = ads_sprites[on ? 1 : 0];
                circle_rectTrans.Object.Get<Image>()!.Sprite = circle_sprites[on ? 1 : 0];
            });
        if (seconds == 0) slide.Stop(complete: true);
    }
}
