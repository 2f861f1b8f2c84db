namespace Keepfall.Game;

/// <summary>One side's card on the versus screen.</summary>
public sealed class PlayerTemp : PlayerCard
{
    bool isOpponent;

    /// <summary>This side's loading progress.</summary>
    public Text request = null!;
    public Slider progressBar = null!;

    /// <summary>The bar's fill until this side has loaded, and from then on.</summary>
    public Sprite loadingFill = null!, loadedFill = null!;

    /// <summary>A pale copy of the hero that swells and fades when he has slid in.</summary>
    public Skeleton ghost = null!;

    public void Load(FightDataStruct.UserData data, FightDataStruct.FormationData formation)
    {
        isOpponent = data.id != ZUserData.instance!.userId;
        Show(data, formation.roleid, formation.skin);
        Dress(ghost, rolepaint);
        SetProgress(0);
    }

    public void SetProgress(int progress)
    {
        request.Text = $"{progress}%";
        progressBar.Part = progress / 100f;
        progressBar.Bar!.Get<Image>()!.Sprite = progress < 100 ? loadingFill : loadedFill;
    }

    public void Animate()
    {
        SlideIn(userUIparent_Rect, .15f).With(Ease.CubicOut);
        SlideIn(roleImgParent_Rect, .25f).With(Ease.ExpoIn);
        Tween.Wait(.65f).WhenDone(() =>
        {
            if (this.IsLive() && isOpponent && GamePara.GetSkinTemplate(SkinId).GetVal("hero_matchedother", "") is { Length: > 0 } line)
                ZSoundTool.PlayHeroSound(line, type: ZSoundTool.SoundType.ui);
        });
    }

    public void PlayBackAnim()
    {
        roleImgParent_Rect.Tween(Prop.AnchoredX, distance, .3f).With(Ease.Linear);
        userUIparent_Rect.Tween(Prop.AnchoredX, distance, .25f).With(Ease.CubicIn);
    }
}
