using System.Collections;

namespace Keepfall.Game;

/// <summary>Slides out beside a tier's banner: the skills and castle parts that the tier adds to the chests.</summary>
public sealed class UnlockInfo : Component
{
    const float SlideTime = .2f;

    /// <summary>Of the frame around the cards, and the height from which they scroll.</summary>
    const float Border = 40, Tallest = 560;

    public UnlockAwardItem awardTemp = null!;
    public Button closeBT = null!;
    public UiRect dialogMask = null!, dialogRect = null!;
    public ScrollView cards = null!;
    public SceneObject skillTitleBG = null!, skillContent = null!, castleTitleBG = null!, castleContent = null!;

    /// <summary>What a tier unlocks, the rarest last.</summary>
    public static int[] SkillsOf(Hashtable? tier) =>
    [
        .. from id in Ids(tier, "skillids")
           let skill = GamePara.GetSkillConfig(id)
           orderby skill.GetVal("quality", 0), skill.GetVal("category", 0)
           select id,
    ];

    public static int[] PartsOf(Hashtable? tier) => [.. Ids(tier, "castlecom").OrderBy(static id => GamePara.GetCastleParts(id).GetVal("quality", 0))];

    /// <summary>Both, the skills first.</summary>
    public static int[] IdsOf(Hashtable? tier) => [.. SkillsOf(tier), .. PartsOf(tier)];

    /// <param name="tier">The row of "duanweiunlock" where the tier begins.</param>
    /// <param name="isLock">The tier still lies ahead of the player.</param>
    /// <param name="at">The banner's middle, from the left edge of what this object fills.</param>
    /// <param name="half">Half the banner's width.</param>
    public void Open(Hashtable tier, bool isLock, float at, float half)
    {
        Object.Active = true;
        ZSoundTool.PlaySound("Panel_Open");
        dialogMask.SetAnchoredPosX(at + half + dialogMask.Size.X <= Object.Rect.Size.X ? at + half : at - half - dialogMask.Size.X);
        Fill(skillTitleBG, skillContent, SkillsOf(tier));
        Fill(castleTitleBG, castleContent, PartsOf(tier));
        cards.Content.FlushSize();
        Prop.AnchoredY.Set(cards.Content, 0);
        dialogRect.SetSizeDeltaY(Math.Min(cards.Content.Size.Y + Border, Tallest));
        dialogRect.StopTweens();
        Prop.AnchoredX.Set(dialogRect, -dialogRect.Size.X);
        dialogRect.Tween(Prop.AnchoredX, 0, SlideTime).WhenDone(() => closeBT.Interactable = true);

        void Fill(SceneObject title, SceneObject grid, int[] ids)
        {
            title.Active = grid.Active = ids.Length > 0;
            foreach (var (tile, id) in grid.Fill(awardTemp, ids)) tile.Load(id, isLock);
        }
    }

    public void Close()
    {
        if (!closeBT.Interactable) return;
        closeBT.Interactable = false;
        ZSoundTool.PlaySound("Panel_Close");
        dialogRect.Tween(Prop.AnchoredX, -dialogRect.Size.X, SlideTime).WhenDone(() => Object.Active = false);
    }

    protected override void OnWake() => closeBT.Clicked += Close;

    static int[] Ids(Hashtable? tier, string column) => ZMethodTool.Split(tier.GetVal(column, ""), '|', 0);
}
