/*
 * Plays the deck screen with a scripted pointer and compares the slots with expected lists of
 * skill ids. The constructor gives the player skills and a formation before any screen exists; a
 * test may then change the player or the entrance, and Open shows the widget and fills the screen
 * field that the other helpers read. Drag performs a whole gesture and lets the flying cards land.
 * The last tests use the same pointer on related controls: the page buttons, the ring of sets, the
 * endless wheel and a single merge card.
 */
using System.Collections;
using System.Numerics;
using Keepfall.Game;

namespace Keepfall.Screens.Tests;

/// <summary>The deck screen under a hand on the mouse, for a player of grade 8 who owns every skill. Merge slots 5 and 6 are locked.</summary>
public sealed class DeckScreenTests : ScreenTest
{
    /// <summary>
    /// Apart from Hero, these are indexes into screen.slots, and positions in the comma-separated
    /// lists too.
    /// </summary>
    const int Hero = 100001, Legend = 0, Main1 = 1, Main2 = 2, Main3 = 3, Merge1 = 4, Merge4 = 7, Merge5 = 8;
    /// <summary>
    /// Position is slot: the legend slot is empty (0), 20010, 20012 and 20032 fill the main slots,
    /// and 30065 is in the first merge slot.
    /// </summary>
    const string Deck = "0,20010,20012,20032,30065";

    readonly PointerScript hand = new();
    SkillWidget screen = null!;

    public DeckScreenTests()
    {
        var skills = GamePara.nfskill.Values.Select(row =>
            new Hashtable { ["skillid"] = row.GetVal("id", 0), ["skilllv"] = 2, ["status"] = 2, ["fragments"] = 9 });
        Player.SetMargeInfos(new Hashtable { ["unlocks"] = new List<int>(), ["infos"] = skills.ToList() });
        Player.SetShowedSkill(isInitShowed: true);
        // The inner table holds sets by number, and current_use_skill_formation names the one in
        // use, so "1" must match the key under which Deck is stored.
        Player.SetFormation(new[]
        {
            new Hashtable { ["roleid"] = Hero, ["skills"] = new Hashtable { ["current_use_skill_formation"] = "1", ["1"] = Deck } },
        });
    }

    static ZUserData Player => ZUserData.instance!;

    ItemShowContentController List => screen.itemShow.contentController;

    /// <summary>
    /// Finds the top left tile by place, not by order in the scene: height counts ten times as much
    /// as horizontal distance, so a higher row wins before a column further left. It is searched
    /// anew at each use, so after a drop it may be another card.
    /// </summary>
    MargeSkillItemB FirstCard => List.Object.FindAllBelow<MargeSkillItemB>().MaxBy(tile => 10 * tile.Transform.Position.Y - tile.Transform.Position.X)!;

    /// <summary>
    /// Cuts empty slots off the end only, by reversing, skipping zeros and reversing back. Zeros at
    /// the front or in between stay, so that the position still tells the slot.
    /// </summary>
    string Shown => screen.slots.Select(slot => slot.SkillId).Reverse().SkipWhile(skill => skill == 0).Reverse().Join(',');

    /// <param name="from">-1 for the first card of the list, which is N in the result.</param>
    /// <param name="to">-1 for the list.</param>
    [Theory]
    [InlineData(-1, Main2, "0,20010,N,20032,30065")]
    [InlineData(-1, Merge4, Deck + ",N")]
    [InlineData(-1, Merge5, Deck)]
    [InlineData(-1, Legend, Deck)]
    [InlineData(Main1, Merge1, "0,30065,20012,20032,20010")]
    [InlineData(Main1, Merge4, Deck)]
    [InlineData(Main1, -1, "0,20012,20032,30065")]
    public void A_drop_equips_swaps_unequips_or_flies_back(int from, int to, string expected)
    {
        Open();
        // Read before the drag, because afterwards the first card is a different one.
        var card = FirstCard.SkillId;
        Drag(from < 0 ? FirstCard : screen.slots[from], to < 0 ? List.scrollRect : screen.slots[to]);
        // A card dropped on Merge4 lands at position 5, the first free merge slot, not at 7.
        // Unequipping Main1 closes the gap: 20012, 20032 and 30065 each move up one slot. A locked
        // slot, the legend slot, or an empty merge slot for an equipped skill leaves the deck as
        // it was.
        Assert.Equal(expected.Replace("N", card.ToString()), Shown);
        Assert.All(screen.slots, slot => Assert.Equal(slot.SkillId != 0, slot.mainUiShow.Object.Active));
        // An equipped skill must have left the list, and no tile may stay blank after its card
        // flew off or came back.
        Assert.DoesNotContain(List.Object.FindAllBelow<MargeSkillItemB>(), tile => Shown.Contains(tile.SkillId.ToString()) || !tile.mainUiShow.Object.Active);
        Assert.False(screen.mask.Active);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The first two rows share a format and differ only in the entrance, so the format counts only
    /// when the tournament is the entrance. Both cards are passed each time, and the warning names
    /// just the one that is idle in that mode.
    /// </summary>
    [Theory]
    [InlineData("", JBSWidget.BallGame, "世界首领里用不上：日月双门")]
    [InlineData(nameof(JBSWidget), JBSWidget.BallGame, "爆炸球里用不上：拔城掷石")]
    [InlineData(nameof(JBSWidget), 2, "")]
    public void It_names_the_cards_that_do_nothing_in_a_mode(string entrance, int format, string warning)
    {
        ZWidgetBase.opensFor = entrance;
        Player.TrophyConfig = new() { ["formatid"] = format };
        Assert.Equal(warning, GamePara.IdleWarning(Player, Hero, [10017, 10160]));
    }

    [Fact]
    public void A_displaced_skill_flies_to_its_tab_and_a_dragged_slot_opens_the_tab_of_its_kind()
    {
        Open();
        hand.Click(screen.itemShow.TabButton(SkillType.Orignal).Object);
        World.RunFor(1);
        // Without settling time, the displaced 20032 is still in the air when the next line looks
        // for it. The drag began in the list, so the chosen tab stays.
        Drag(FirstCard, screen.slots[Main3], settle: 0);
        Assert.Contains(screen.flights.FindAllBelow<MargeSkillItemB>(), card => card.SkillId == 20032);
        Assert.Equal(SkillType.Orignal, screen.itemShow.GetRightType());

        World.RunFor(1);
        // Here the drag starts at a slot, so the list turns to the tab of that slot's skill,
        // 30065. The second of settling must also empty the flight layer.
        Drag(screen.slots[Merge1], screen.slots[Merge4]);
        Assert.Equal(SkillType.Common, screen.itemShow.GetRightType());
        Assert.Empty(screen.flights.FindAllBelow<MargeSkillItemB>());
    }

    [Fact]
    public void The_tournament_holds_mandatory_skills_and_bars_forbidden_ones()
    {
        ZWidgetBase.opensFor = nameof(JBSWidget);
        Player.SetPlayedHero(Hero);
        Player.must_skill_Ids.Add(20010);
        Open();
        // FirstCard needs the opened screen, so the ban comes after Open and the refresh below is
        // what brings it to the view.
        Player.forb_skill_Ids.Add(FirstCard.SkillId);
        screen.SkillLvUpFlushData();
        World.RunFor(1);
        // Three drops that must be refused: taking off the mandatory 20010, pushing it out of its
        // slot with another skill, and equipping from the list after the ban.
        Drag(screen.slots[Main1], List.scrollRect);
        Drag(screen.slots[Main2], screen.slots[Main1]);
        Drag(FirstCard, screen.slots[Main2]);
        Assert.Equal(Deck, Shown);
        Assert.True(screen.JbsGroupUI.Object.Active && !screen.skillFormationSlide.Object.Active);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_tournament_lends_what_it_requires_and_a_hero_with_his_skills()
    {
        const int Required = 20010, Owned = 20012;
        var own = GamePara.GetExclusiveSkillData(GamePara.FreeHero)[0].GetVal("id", 0);
        // Replaces the full collection from the constructor, leaving a single owned skill.
        Player.SetMargeInfos(new Hashtable { ["unlocks"] = new List<int>(), ["infos"] = new[] { new Hashtable { ["skillid"] = Owned, ["status"] = 2 } } });
        Player.must_skill_Ids.Add(Required);
        Assert.Equal([Owned], Usable());
        ZWidgetBase.opensFor = nameof(JBSWidget);
        // The required skill and the free hero's exclusive one now count as owned. 20032 is
        // neither and stays out, so the tournament doesn't lend everything.
        Assert.Equal([Required, Owned, own], Usable());

        IEnumerable<int> Usable() => new[] { Required, Owned, 20032, own }.Where(static id => CardState.OfSkill(id).Owned);
    }

    [Fact]
    public void New_cards_and_slots_break_their_chains()
    {
        Player.newSkills.Add(80021);
        Player.newSkills.Add(20055);
        // Half a second instead of the default two, since the chain is still on the card then and
        // has gone a second later.
        Open(seconds: .5);
        Assert.True(FirstCard is { SkillId: 80021 or 20055, lockTip.Object.Active: true, newTip.Active: false });
        World.RunFor(1);
        Assert.True(FirstCard is { lockTip.Object.Active: false, newTip.Active: true });

        // Level 11 opens exactly one of the two locked slots. The data changes first, and the
        // screen is told afterwards.
        Player._SetRoleData(new[] { new Hashtable { ["roleid"] = Hero, ["level"] = 11, ["skin"] = GamePara.GetRoleDefultSkinId(Hero) } });
        screen.UnLockNewSkillByRoleLvUp();
        Assert.Equal(Merge5, Assert.Single(screen.slots, slot => slot.UnLockAnima).Slot);
        World.RunFor(2);
        Drag(FirstCard, screen.slots[Merge5]);
        // The card was refused by this slot while it was locked; now the drop has to change the
        // deck.
        Assert.NotEqual(Deck, Shown);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_page_buttons_turn_stop_at_the_ends_and_scroll_while_held()
    {
        Open();
        Assert.False(List.lastPageBT.Interactable);
        hand.Click(List.nextPageBT.Object);
        World.RunFor(1);
        var page = List.scrollRect.Content.AnchoredPosition.Y;
        // A refresh must keep the page that was turned to instead of going back to the first.
        screen.SkillLvUpFlushData();
        World.RunFor(1);
        Assert.StartsWith("2/", List.pageNum.Text);

        hand.Press(List.lastPageBT.Object);
        World.RunFor(1.5);
        hand.Release();
        World.RunFor(1);
        // Scrolling back lowers the content's offset, so the difference is positive. The range
        // leaves room for frame timing.
        Assert.InRange(page - List.scrollRect.Content.AnchoredPosition.Y, 70, 100);

        hand.Turn(List.scrollRect.Object, -100);
        World.RunFor(1);
        Assert.False(List.nextPageBT.Interactable);
    }

    [Fact]
    public void The_ring_of_sets_turns_by_drag_and_click()
    {
        Open();
        var (ring, picked) = (screen.skillFormationSlide.Copy(screen.flights), new List<int>());
        ring.SetNewFormation += picked.Add;
        ring.Load(1);
        World.RunFor(.1);
        // The chosen set sits at index 2, with two sets before it and three after, wrapping round
        // from 6 to 1.
        Assert.Equal([5, 6, 1, 2, 3, 4], ring.itemDataArray.Select(item => item.id));
        // 18 is too short to leave set 1, -100 turns two places to set 3, and 95 turns two places
        // back to 1. Index 0 then holds set 5, which the click picks.
        foreach (var by in (int[])[-18, -100, 95])
        {
            hand.Drag(ring.itemDataArray[2].Object, new(by, 0), 1);
            hand.Release();
            World.RunFor(.5);
        }
        hand.Click(ring.itemDataArray[0].Object);
        World.RunFor(.5);
        Assert.Equal([1, 3, 1, 5], picked);
    }

    [Fact]
    public void A_wheel_shows_an_endless_list_and_completes_every_step_begun()
    {
        var wheel = Make<CircleScrollRect>("ui", "samples", "wheel");
        World.RunFor(.1);
        Assert.Equal(("12012", "2"), (Entries(), wheel.content!.Text));
        hand.Drag(Views()[2].Object, new(0, 40));
        hand.Release();
        Assert.Equal("20120", Entries());
        // Tapping the middle view changes nothing. A tap elsewhere turns the wheel one step
        // towards it, even from the outermost view: from 12012, tapping index 4 gives 20120, with
        // 1 in the middle, and not 01201.
        foreach (var (tapped, expected) in ((int, string)[])[(2, "20120"), (1, "12012"), (4, "20120")])
        {
            hand.Click(Views()[tapped].Object);
            World.RunFor(.5);
            Assert.Equal(expected, Entries());
            Assert.Same(Views()[2], Assert.Single(Views(), view => view.tran_Select.Active));
        }

        // Sorted from top to bottom by place, so an index means what is seen, whichever view
        // object happens to be there after a turn.
        FormationLeftItem[] Views() => [.. wheel.listItems.Cast<FormationLeftItem>().OrderByDescending(view => view.Transform.LocalPosition.Y)];

        string Entries() => string.Concat(Views().Select(view => view.contentListIndex));
    }

    [Fact]
    public void An_equipped_merge_card_takes_no_click()
    {
        var (card, clicks) = (Make<MargeSkillTemp>("ui", "fight", "merge-card"), 0);
        card.Load(20010);
        card.OnClick += _ => clicks++;
        foreach (var equipped in (bool[])[true, false])
        {
            card.SetEquipment(equipped);
            card.button.Click();
        }
        Assert.Equal(1, clicks);
    }

    void Open(double seconds = 2)
    {
        Ui.OpenWidget<SkillWidget>();
        World.RunFor(seconds);
        screen = SkillWidget.instance!;
    }

    void Drag(Component from, Component to, double settle = 1)
    {
        // The short move upwards starts the gesture near its source, so the jump to the target is
        // a second, separate move. With settle at 0 the caller sees the cards in flight.
        hand.Press(from.Object);
        hand.MoveTo(PointerScript.PlaceOf(from.Object) + new Vector2(0, 30));
        hand.MoveTo(to.Object);
        hand.Release();
        World.RunFor(settle);
    }
}
