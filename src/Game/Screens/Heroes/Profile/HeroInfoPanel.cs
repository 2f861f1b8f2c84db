using System.Collections;

namespace Keepfall.Game;

/// <summary>The profile's tab that lists a player's heroes with their decks.</summary>
public sealed class HeroInfoPanel : UserInfoPanelBase
{
    public Template heroInfoItem = null!;
    public ScrollView heroitemSrollRect = null!;
    public SceneObject upTip = null!, downTip = null!;

    List<Hashtable> heroInfoList = [];

    public override QelRequest? LoadOpen()
    {
        var request = new QelRequest(nameof(LoadOpen));
        ZServer.instance!.CallWithoutMask("GetUserRoleData", (code, data) =>
        {
            if (code == 0 && !Destroyed) SetItemShow((data as IEnumerable)?.OfType<Hashtable>() ?? []);
            request.Complate(code, data);
        }, Object.FindAbove<NewUserInfoDialog>()!.TargetUserId);
        return request;
    }

    public override void AlreadyOpen() => SetItemShow(heroInfoList);

    public void SetItemShow(IEnumerable<Hashtable> records)
    {
        Object.Active = true;
        heroInfoList = [.. records.OrderBy(static record => record.GetVal("roleid", 0))];
        var content = heroitemSrollRect.Content;
        content.Object.ResetChildrenCount(heroInfoList.Count, () => heroInfoItem.Create(content.Object));
        foreach (var (index, record) in heroInfoList.Index()) content.Object.Child(index).Get<HeroInfoPanelItem>()!.Load(record);
        content.FlushSize();
        ShowTips();
    }

    protected override void OnWake() => heroitemSrollRect.Moved += _ => ShowTips();

    void ShowTips()
    {
        var (content, slack) = (heroitemSrollRect.Content, GamePara.gameConfig.GetVal("grxq_show_up_and_down", 0));
        upTip.Active = content.AnchoredPosition.Y > slack;
        downTip.Active = content.AnchoredPosition.Y < content.Size.Y - heroitemSrollRect.Object.Rect.Size.Y - slack;
    }
}
