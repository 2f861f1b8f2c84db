namespace Keepfall.Game;

/// <summary>A prize on a stand. The best ones shine.</summary>
public sealed class OneYuanTopUpAwardShowItem : Component
{
    public AwardTemp awardTemp = null!;
    public SceneObject fxParent = null!;

    /// <summary>The stand, and how it looks under one of the best.</summary>
    public SpriteVisual awardBGImage = null!;
    public Sprite highlightSprite = null!;

    Sprite? plain;

    public void Load(int id, bool isShowHighLight)
    {
        awardTemp.Load(new Prize(id, 1));
        plain ??= awardBGImage.Sprite;
        awardBGImage.Sprite = isShowHighLight ? highlightSprite : plain;
        fxParent.Active = isShowHighLight;
        if (isShowHighLight && fxParent.ChildCount == 0) ZResTool.ShowEffect("JS_Arena_ChoiceHero02", fxParent);
    }
}
