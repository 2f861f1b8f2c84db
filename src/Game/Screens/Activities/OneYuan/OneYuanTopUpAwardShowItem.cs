namespace Keepfall.Game;

/// <summary>A prize on a stand. The best ones shine.</summary>
public sealed class OneYuanTopUpAwardShowItem : Component
{
    public AwardTemp awardTemp = null!;
    public SceneObject fxParent = null!;

    public void Load(int id, bool isShowHighLight)
    {
        awardTemp.Load(new Prize(id, 1));
        fxParent.Active = isShowHighLight;
        if (isShowHighLight && fxParent.ChildCount == 0) ZResTool.ShowEffect("JS_Arena_ChoiceHero02", fxParent);
    }
}
