/*
 * Shows one comment in a scrolling list and lets the player like it. The liked flag and the count
 * live in the comment's own table, not in the row, so they outlast the row's reuse for another
 * entry.
 */
namespace Keepfall.Game;

/// <summary>A comment in <see cref="RCInfoDialog"/>.</summary>
public sealed class RCCommentRow : Component, IVScrollLoopItem
{
    RCInfoCommentData comment = null!;

    public Label userName = null!, words = null!, likes = null!;
    public Button thumb = null!;

    public void ItemShow(LoopData entry)
    {
        comment = (RCInfoCommentData)entry.Data!;
        Show();
    }

    public void ItemHidden(LoopData entry)
    {
    }

    protected override void OnWake() => thumb.AddListener(Like, "Btn_SetOn");

    void Show()
    {
        userName.Text = comment.data.GetVal("name", "") + comment.type switch { SkillCommonetType.Hot => " · 热评", SkillCommonetType.My => " · 我的", _ => "" };
        words.Text = comment.data.GetVal("content", "");
        likes.Text = RCItem.CountText(comment.data.GetVal("dianzan", 0));
        // No material leaves the thumb in colour; it is grey until the player has liked the
        // comment.
        thumb.Get<Image>()!.Material = comment.data.GetVal("is_dianzan", false) ? null : Material.Grey;
    }

    void Like()
    {
        // Held in a local because the row may show another comment by the time the reply comes. A
        // failed call takes the flag back, so the player can try again.
        var liked = comment.data;
        if (liked.GetVal("is_dianzan", false))
        {
            ZUITool.instance?.ShowMessage(Language.Get(LanguageValueType.城堡推荐已经点赞));
            return;
        }
        // At once, for a double click.
        liked["is_dianzan"] = true;
        RCWidgetTools.LikeCommentRecommendCastleCallBack(Object.FindAbove<RCInfoDialog>()!.Castle, comment, () =>
        {
            liked["dianzan"] = liked.GetVal("dianzan", 0) + 1;
            if (!Destroyed) Show();
        }, failed: () => liked["is_dianzan"] = false);
    }
}
