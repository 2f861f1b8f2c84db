/*
 * Tests the screens about heroes: skill cards with their previews, the hero list of a profile, the
 * dialog for choosing a hero, and the player card for sharing. Each test builds its panel from a
 * template or opens it through Ui, feeds it data and runs the world until it has settled. Most
 * then also check that no error was logged.
 */
using Keepfall.Game;

namespace Keepfall.Screens.Tests;

public sealed class HeroScreenTests : ScreenTest
{
    const int Engineer = 100001;

    [Fact]
    public void Every_card_has_a_dialog_with_attributes_and_a_running_preview()
    {
        var skills = GamePara.nfskill.Values.Where(skill => !skill.GetVal("is_hide", false)).Select(skill => CardState.OfSkill(skill.GetVal("id", 0)));
        var preview = Assets.Load<Template>("ui", "growth", "preview")!.Create(Ui.SCanvas.Object).Get<SkillPreview>()!;
        foreach (var card in skills)
        {
            // More wouldn't leave the comments a row.
            Assert.InRange(GamePara.GetAttributeDatas(card.Id).Count(AttributeValues.IsListed), 1, 4);
            preview.Show(card, isPart: false);
            World.RunFor(1, .1);
            Assert.True(preview.piece.LocalScale.X > 0, card.Name);
        }
        // The panel of a new skill hides it until its turn comes.
        preview.Object.Active = false;
        preview.Object.Active = true;
        Assert.Equal(0, preview.piece.LocalScale.X);
        World.RunFor(1, .1);
        Assert.True(preview.piece.LocalScale.X > 0);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_profile_lists_heroes_with_locked_and_empty_slots()
    {
        var panel = Assets.Load<Template>("ui", "profile", "HeroInfoPanel")!.Create(Ui.SCanvas.Object).Get<HeroInfoPanel>()!;
        panel.SetItemShow([new() { ["roleid"] = Engineer, ["level"] = 3, ["skills"] = "0,10190,20010" }]);
        var row = Assert.Single(panel.Object.FindAllBelow<HeroInfoPanelItem>());
        // Turns each slot into one character: 技 for a skill, else the second character of the
        // slot's text, which is enough to tell the kinds of slots without a skill apart. The entry
        // 0 in skills gives 解, the two ids after it 技.
        var slots = row.slots.FindAllBelow<HeroInfoPanelSkillItem>().Select(slot => slot.noSkillBg.Active ? slot.noSkillContext.Text[1] : '技');
        Assert.Equal("解技技解装装解解解解", string.Concat(slots));
        Assert.False(panel.upTip.Active || panel.downTip.Active);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The second click comes with no time in between and must be ignored, so the first choice is
    /// still the one to affirm. The affirm button then brings up a question, and only its 确认 makes
    /// the choice final.
    /// </summary>
    [Fact]
    public void A_mail_gets_the_chosen_hero_and_a_pick_blocks_the_next_for_a_moment()
    {
        var (dialog, chosen) = (Ui.OpenSixUnLockHeroPanel(OptionalDialog.NoLevel, isMail: true)!, 0);
        dialog.OnSelect += hero => chosen = hero;
        var choices = dialog.content.FindAllBelow<SelectUnLockheroBtn>();
        Assert.DoesNotContain(choices, choice => choice.data.GetVal("id", 0) == Engineer);

        var hand = new PointerScript();
        World.RunFor(1);
        hand.Click(choices[1].Object);
        hand.Click(choices[2].Object);
        World.RunFor(1);
        hand.Click(choices[1].affirm.Object);
        World.RunFor(1);
        // The label is searched for only now because the question has just opened, and the last
        // match is taken as more than one label may read 确认.
        hand.Click(Ui.SCanvas.Object.FindAllBelow<Label>().Last(label => label.Text == "确认").Object);
        World.RunFor(1);
        Assert.Equal(choices[1].data["id"]!.ToString(), chosen.ToString());
        Assert.True(dialog.Destroyed);
    }

    /// <summary>
    /// An empty list stands for no invitation code and leaves the text empty. Opening the card
    /// again with a code fills it in. The count 1/12 has to agree with the single hero card shown.
    /// </summary>
    [Fact]
    public void The_player_card_shows_only_owned_heroes_and_the_code_only_when_given()
    {
        var panel = Ui.Open<MySharePanel>()!;
        panel.Load(ShareType.个人详情分享, []);
        var card = Assert.IsType<ShareUserInfo>(Assert.Single(panel.Object.FindAllBelow<ShareBase>()));
        Assert.Equal(("1/12", "200+", ""), (card.heroCount.Text, card.place.Text, card.myInviteID.Text));
        Assert.Single(card.heroIcons.FindAllBelow<HeroCard>());
        card.Open(["A7"]);
        Assert.Equal("我的邀请码:A7", card.myInviteID.Text);
        Assert.Empty(Errors);
    }
}
