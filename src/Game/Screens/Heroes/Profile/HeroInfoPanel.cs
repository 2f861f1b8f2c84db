using System.Collections;

namespace Keepfall.Game;

/// <summary>The profile's tab that lists a player's heroes with their decks, then those still locked.</summary>
public sealed class HeroInfoPanel : UserInfoPanelBase
{
    public Template heroInfoItem = null!;

    /// <summary>A <see cref="HeroCard"/>.</summary>
    public Template lockedHero = null!;

    public ScrollView heroitemSrollRect = null!;
    public SceneObject heroRows = null!, lockedHeroes = null!, upTip = null!, downTip = null!;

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
        heroRows.ResetChildrenCount(heroInfoList.Count, () => heroInfoItem.Create(heroRows));
        foreach (var (index, record) in heroInfoList.Index()) heroRows.Child(index).Get<HeroInfoPanelItem>()!.Load(record);
        ShowLocked([.. GamePara.GetHeroIdAll().Except(heroInfoList.Select(static record => record.GetVal("roleid", 0)))]);
        heroitemSrollRect.Content.FlushSize();
        ShowTips();
    }

    protected override void OnWake() => heroitemSrollRect.Moved += _ => ShowTips();

    void ShowLocked(List<int> heroes)
    {
        lockedHeroes.Active = heroes.Count > 0;
        lockedHeroes.ResetChildrenCount(heroes.Count, () => lockedHero.Create(lockedHeroes));
        foreach (var (index, hero) in heroes.Index())
            lockedHeroes.Child(index).Get<HeroCard>()!.Show(GamePara.GetRoleDefultSkinId(hero), GamePara.GetHeroConfig(hero).GetVal("name", ""), unlocked: false);
    }

    void ShowTips()
    {
        var (content, slack) = (heroitemSrollRect.Content, GamePara.gameConfig.GetVal("grxq_show_up_and_down", 0));
        upTip.Active = content.AnchoredPosition.Y > slack;
        downTip.Active = content.AnchoredPosition.Y < content.Size.Y - heroitemSrollRect.Object.Rect.Size.Y - slack;
    }
}
