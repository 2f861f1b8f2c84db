/*
 * Fills a scrolling list with one item per hero record, sorted by hero id, and shows arrows where
 * more can be scrolled to. LoadOpen asks for the records and passes them to SetItemShow, with an
 * empty list if the reply holds none. ShowTips runs after each filling and on each scroll.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The profile's tab that lists a player's heroes with their decks.</summary>
public sealed class HeroInfoPanel : UserInfoPanelBase
{
    public Template heroInfoItem = null!;
    public ScrollView heroitemSrollRect = null!;
    public SceneObject upTip = null!, downTip = null!;

    public void SetItemShow(IEnumerable<Hashtable> heroes)
    {
        List<Hashtable> records = [.. heroes.OrderBy(static hero => hero.GetVal("roleid", 0))];
        var content = heroitemSrollRect.Content;
        content.Object.ResetChildrenCount(records.Count, () => heroInfoItem.Create(content.Object));
        foreach (var (index, record) in records.Index()) content.Object.Child(index).Get<HeroInfoPanelItem>()!.Load(record);
        // The content's size must be brought up to date before ShowTips measures it.
        content.FlushSize();
        ShowTips();
    }

    protected override void LoadOpen() => Ask("GetUserRoleData", heroes => SetItemShow(HashtableTool.ToList<Hashtable>(heroes) ?? []));

    protected override void OnWake() => heroitemSrollRect.Moved += _ => ShowTips();

    void ShowTips()
    {
        var (content, slack) = (heroitemSrollRect.Content, GamePara.gameConfig.GetVal("grxq_show_up_and_down", 0));
        upTip.Active = content.AnchoredPosition.Y > slack;
        // With content 1000 high, a view of 600 and a slack of 10, the lower arrow shows until the
        // offset reaches 390.
        downTip.Active = content.AnchoredPosition.Y < content.Size.Y - heroitemSrollRect.Object.Rect.Size.Y - slack;
    }
}
