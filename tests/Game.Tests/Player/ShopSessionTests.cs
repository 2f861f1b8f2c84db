/*
 * Clicks at random through a series of screens, then checks that the client's own record of the
 * player's goods agrees with what a new login loads. The account is stocked first, so that
 * purchases and upgrades can be paid for. Buttons then picks what may be clicked, and Holdings
 * writes the client's data down as text: at the start, after the clicks and after the second
 * login. The second text is taken only once open chests are dismissed and late answers have had
 * time to arrive.
 */
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class ShopSessionTests : PlayerTest
{
    static readonly string[] waysOut = ["playAD", "btn"];
    /// <summary>
    /// Each entry is shown for twenty clicks. In the last slot the skill dialog opens on top of the
    /// screen, which is why "11" stands here twice.
    /// </summary>
    static readonly string[] places = ["34", "1", "35,1", "39,2", "6", "35,2", "40", "11", "11"];
    static readonly string[] upgradeWords = ["升级", "解锁", "确认"];

    [Fact]
    public void After_thousands_of_random_clicks_the_client_holds_what_a_fresh_login_holds()
    {
        // The card dialog shows the units of a skill, and the land where it is cast.
        foreach (var bundle in (string[])["uiheroskeleton", "fnmodles", "fightroles", "hpslider", "feffects", "fightmap"])
            Assert.Empty(ContentBuilder.ProjectContent.Open(bundle));
        // An order for payment is refused, so a click on such an offer ends there.
        Answers["GetPayOrder"] = (-1, "closed");
        Account.Edit(player =>
        {
            player.Inventory.Grant([(ItemId.Coin, 50_000), (ItemId.Gem, 50_000), (ItemId.Coupon, 2_000),
                (ItemId.HeroExperience, 1_000), (ItemId.HeroFragment, 50), (1000350, 1500)]);
            player.Get<Standing>().AddPoints(1000);
            for (var grade = 1; grade < 4; grade++) player.Get<Heroes>().RaiseGrade();
        });
        AddPools();
        LogIn();
        // The fixed seed repeats the same choices on each run, so a failure can be reproduced.
        var (atFirst, chance) = (Holdings(), new Random(1));
        var ui = ZUITool.instance!;
        // 6000 clicks make 300 visits, so each of the nine slots comes up 33 or 34 times.
        for (var click = 0; click < 6000; click++)
        {
            if (click % 20 == 0)
            {
                ui.ClearSCanvas();
                ui.SkipWidget(places[click / 20 % places.Length]);
                if (click / 20 % places.Length == places.Length - 1) ui.OpenSkillInfoDialog(AnyOwnedSkill(), isOtherView: false, CardInfoToolType.Skill);
            }
            Frame(.2);
            Frame(.2);
            // The children of SCanvas are searched from last to first, then ACanvas, and only the
            // first that has a usable button is clicked. A dialog thus keeps clicks from what lies
            // beneath it.
            var front = ui.SCanvas.Object.Children.ToArray().Reverse().Append(ui.ACanvas.Object).Select(Buttons).FirstOrDefault(buttons => buttons.Count > 0);
            front?[chance.Next(front.Count)].Click();
        }
        while (World.Find<BoxOpenWidget>() is { } chest)
        {
            chest.Skip();
            Frame(.2);
        }
        // Twenty seconds of frames let outstanding answers come in before the data is compared.
        for (var i = 0; i < 100; i++) Frame(.2);
        var shown = Holdings();
        Assert.NotEqual(atFirst, shown);
        // Guards against an empty success: the clicks must have reached at least these six calls.
        Assert.Superset(new HashSet<string> { "BuyShopItem", "BuyGift", "ChooseSkillPartPrize", "MargeLvUp", "UpdateRoleLevel", "GetWarMakePrize" },
            Arguments.Keys.ToHashSet());
        // Without this, the check for GetShopAllFormation could be met by a call made before the
        // second login.
        Arguments.Clear();
        ui.ClearSCanvas();
        Player.BackToLoginWidget();
        LogIn();
        Assert.Contains("GetShopAllFormation", Arguments.Keys);
        Assert.Equal(Holdings(), shown);
        Assert.Empty(Errors);

        // Giving each owned card a random key and taking the smallest picks one at random; with no
        // skill owned, MinBy would throw.
        int AnyOwnedSkill() =>
            Account.Read(player => Card.All(CardKind.Skill).Select(card => card.Id).Where(player.Get<Skills>().Has).MinBy(_ => chance.Next()));
    }

    /// <summary>
    /// A button without a CanvasGroup above it passes, since null also satisfies the "is not"
    /// pattern.
    /// </summary>
    static List<Button> Buttons(SceneObject root) => root.FindAllBelow<Button>().FindAll(button =>
        button is { Object.ActiveInScene: true, Interactable: true } && !waysOut.Contains(button.Name)
        && button.Object.FindAbove<CastleChallengeTopUI>() is null
        && button.Object.FindAbove<CanvasGroup>() is not { BlocksRaycasts: false }
        && (ZWidgetBase.current is ShopWidget or CollectWidget or MissionWidget || Upgrades(button)));

    /// <summary>Outside the shop only upgrades are clicked: other buttons lead on to screens whose content isn't loaded here.</summary>
    static bool Upgrades(Button button) => button.Object.FindAllBelow<Label>().Exists(label => upgradeWords.Contains(label.Text));

    /// <summary>
    /// One line for each kind of data, so a failed comparison points to the kind that differs.
    /// </summary>
    string Holdings() => string.Join('\n', (string[])
    [
        Column([Player.GetUser()], "coin"), Column([Player.GetUser()], "gem"),
        Column([Player.GetUser()], "rmb_ticket"), Column([Player.GetUser()], "role_fragments"),
        Card.All(CardKind.Skill).Select(card => Player.GetUserMargeInfo(card.Id).GetVal("fragments", 0)).Join(' '),
        Column(Player.GetCastComInfo(), "fragments"),
        Column(Player.shopDaliyDiscounts, "buy_count"),
        Column(Player.displayDiscountGiftBagDatas, "left_count"),
        $"{Player.warMakeLevel} {Player.warMakeFreeAwards.Join(' ')}",
        Card.All(CardKind.Skill).Select(card => Player.GetUserMargeInfo(card.Id).GetVal("skilllv", 0)).Join(' '),
        $"{Player.GetHeroGrade()} {Player.GetHaveHeroIds().Order().Join(' ')}",
        Player.firstPayGem.Join(' '),
        Player.collectPrizeDatas.Values.Select(pool => pool.leaveBigAwardCount).Join(' '),
    ]);
}
