/*
 * Checks how a player gains and uses heroes, skills, decks, skins and castle layouts on the local
 * server. The constructor logs in a new player for every test case. Tests grant goods directly,
 * make the call a client would make, and then compare the goods, the refusal text or the state
 * read through `Read`. The theories pair an input with its expected refusal, where null means that
 * it is accepted, and then check what is in play afterwards.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

/// <summary>Heroes, skills, decks and the castle.</summary>
public class GrowthTests : ServerTest
{
    /// <summary>
    /// `ByFragments` is the way of paying passed to `MakeRoleWithFragments`; the same call with 1
    /// is among the refused ones below.
    /// </summary>
    const int Archer = 100005, Knight = 100008, ByFragments = 3;

    readonly TestPlayer ann;

    public GrowthTests() => ann = LogIn();

    /// <summary>
    /// Fragments are spent first and gems cover the rest, so 26 fragments go down to 0 and 40 gems
    /// remain. The refusal before that must have cost nothing.
    /// </summary>
    [Fact]
    public void A_hero_costs_fragments_then_gems_and_brings_its_skill_skin_and_decks()
    {
        Assert.Equal("宝石不足", ann.Refused("MakeRoleWithFragments", Knight, ByFragments));
        // Lent on an earlier day, when the player carried other cards.
        ann.Read(player => player.Get<Decks>().OfAny(Knight));
        ann.Call("UpdateFormation", 1, "0,20010,80021,0,20032", Archer, 0);
        ann.Grant(ItemId.HeroFragment, 26);
        ann.Call("MakeRoleWithFragments", Knight, ByFragments);
        Assert.Equal((0, 40, 1), (ann.Count(ItemId.HeroFragment), ann.Count(ItemId.Gem), ann.Count(110028)));
        ann.Call("ChangeNowFormation", Knight, 0);
        // The new hero's deck follows the one saved just above: 20010 and 20032 stay in that
        // order, 80021 is gone, and the hero's own skill 10100 comes first. Zeros are empty slots.
        Assert.Equal("0,10100,20010,0,20032,0,0,0,0,0", ann.Read(player => player.Get<Decks>().Played.Join(',')));
        Assert.Equal(int.Parse(GamePara.GetHead(Knight)), ann.Call<Hashtable>("GetUserData")["head"]);
        Assert.True(ann.Read(player => player.Get<Skills>().Has(10100)));
        ann.Refused("MakeRoleWithFragments", Knight, ByFragments);
    }

    /// <summary>
    /// Ten fragments unlock the skill, so 9 are refused and one more is enough. Universal cards
    /// turn into fragments only after the skill is unlocked.
    /// </summary>
    [Fact]
    public void A_skill_is_unlocked_by_fragments_and_rises_no_higher_than_the_grade()
    {
        const int Skill = 30065, Fragment = Prize.SkillCards + Skill;
        ann.Grant(Fragment, 9);
        ann.Refused("UnlockSkills", Skill);
        ann.Grant(ItemId.UniversalCard + 1, 20);
        ann.Refused("ExchangeSkillWithCards", Fragment, 20);
        ann.Grant(Fragment, 1);
        ann.Call("UnlockSkills", Skill);
        ann.Call("ExchangeSkillWithCards", Fragment, 20);
        Assert.Equal("技能等级不能超过英雄等级", ann.Refused("MargeLvUp", Skill));
        ann.Grant(ItemId.HeroExperience, 10);
        ann.Call("UpdateRoleLevel", Archer);
        ann.Call("MargeLvUp", Skill);
        // The price comes from the table, not from constants. The refused `MargeLvUp` above must
        // have taken nothing, or the remaining fragments and coins would not match one payment.
        var price = Tables.Get("skilllvconfig").First(row => row.Int("lv") == 1 && row.Int("quality") == 1);
        Assert.Equal((20 - price.Int("fragment"), 1000 - price.Int("coin")), (ann.Count(Fragment), ann.Count(ItemId.Coin)));
        Assert.Equal(2, ann.Read(player => player.Get<Skills>().Levels[Skill]));
    }

    [Fact]
    public void A_later_own_skill_comes_with_its_grade()
    {
        ann.Grant(100004, 1);
        ann.Grant(ItemId.HeroExperience, 10_000);
        ann.Grant(ItemId.HeroFragment, 1000);
        // Seven raises are made. The skill must be missing before each of them and present after
        // the last, so getting it a grade early fails too.
        for (var grade = 1; grade < 8; grade++)
        {
            Assert.False(ann.Read(player => player.Get<Skills>().Has(33020)));
            ann.Call("UpdateRoleLevel", Archer);
        }
        Assert.True(ann.Read(player => player.Get<Skills>().Has(33020)));
    }

    /// <summary>
    /// The position in the list is the slot. The first slot is the one for legendary skills, and
    /// the fourth and sixth are still closed, while the fifth is open, as the accepted first row
    /// shows.
    /// </summary>
    [Theory]
    [InlineData("0,20032,0,0,80021", null)]
    [InlineData("0,30065", "技能还没有解锁")]
    [InlineData("0,20010,0,0,20010", "同一个技能只能装配一次")]
    [InlineData("0,20010,0,20032", "技能槽位还没有解锁")]
    [InlineData("0,0,0,0,20010,20032", "技能槽位还没有解锁")]
    [InlineData("20010,80021", "传说技能只能放在传说技能槽位")]
    [InlineData("0,10100", "这是其他英雄的专属技能")]
    [InlineData("0,60001", "没有这张卡:60001")]
    [InlineData("0,0,0,0", "至少要装备一个技能")]
    [InlineData("0,x", "列表的格式不对")]
    public void A_deck_holds_owned_skills_in_open_slots(string deck, string? refusal)
    {
        // The knight is owned here, so 10100 is refused for belonging to another hero and not for
        // being locked.
        ann.Grant(Knight, 1);
        Assert.Equal(refusal, ann.Try("UpdateFormation", 2, deck, Archer, 0).Value);
        ann.Call("ChangeFormationId", Archer, 2);
        // A refused deck must leave the stored one as it was, so deck 2 still holds its starting
        // cards.
        Assert.Equal(refusal is null ? deck : "0,80021,20032,0,20010", ann.Read(player => player.Get<Decks>().Played.Join(',')));
    }

    /// <summary>
    /// The layout is saved as number 3 and then put into play. The accepted one has 2 parts; after
    /// a refusal the 10 parts of the starting layout must still be there.
    /// </summary>
    [Theory]
    [InlineData("""[{"x":5,"y":0,"id":7000},{"x":5,"y":1,"id":7007,"skin":170009}]""", null)]
    [InlineData("""[{"x":5,"y":0,"id":7001}]""", "组件还没有解锁")]
    [InlineData("""[{"x":5,"y":0,"id":7000,"skin":171101}]""", "还没有这款皮肤")]
    [InlineData("""[{"x":5,"y":3,"id":7000}]""", "有组件放在了不能放的位置")]
    [InlineData("{", "战塔数据不对")]
    public void A_layout_holds_unlocked_parts_where_they_can_stand(string layout, string? refusal)
    {
        Assert.Equal(refusal, ann.Try("InsertCastleComs", layout, 3, 1).Value);
        ann.Call("UpdateCastleFormation", 3);
        Assert.Equal(refusal is null ? 2 : 10, ann.Read(player => PlacedPart.ParseLayout(player.Get<Castles>().Played.Parts)!.Count));
    }

    [Fact]
    public void The_castle_level_raises_the_cost_limit()
    {
        // Builds a block three wide and ten high: `i` = 7 gives x = 5 + 1 = 6 and y = 2. The same
        // layout is too costly before the castle is raised and fits afterwards.
        var thirty = PlacedPart.ToJson(Enumerable.Range(0, 30).Select(i => new PlacedPart(7000, 5 + i % 3, i / 3)));
        Assert.Equal("战塔超出了材料上限", ann.Refused("InsertCastleComs", thirty, 1, 1));
        ann.Refused("UpdateCastleLevel");
        ann.Grant(ItemId.CastleExperience, 45);
        ann.Call("UpdateCastleLevel");
        ann.Call("InsertCastleComs", thirty, 1, 1);
        Assert.Equal(5, ann.Count(ItemId.Stone));
    }

    /// <summary>
    /// Of 99 fragments one skin takes 50 and leaves 49, which the two refused calls must not touch.
    /// Winning the owned skin again pays 20 back, making 69.
    /// </summary>
    [Fact]
    public void Skin_fragments_make_a_skin_once_and_one_won_twice_gives_some_back()
    {
        const int NightRanger = 110014, Price = 50;
        ann.Grant(ItemId.SkinFragment, 2 * Price - 1);
        ann.Call("make_role_skin_fragments", NightRanger);
        ann.Refused("make_role_skin_fragments", NightRanger);
        ann.Refused("make_role_skin_fragments", 110016);
        Assert.Equal(Price - 1, ann.Count(ItemId.SkinFragment));
        ann.Grant(NightRanger, 1);
        Assert.Equal(Price - 1 + 20, ann.Count(ItemId.SkinFragment));
    }

    /// <summary>
    /// The values after the call's name are gathered into `arguments` and sent as they are. Besides
    /// things not owned, the rows hold a negative amount, which must not be exchanged.
    /// </summary>
    [Theory]
    [InlineData("ChangeNowFormation", Knight, 0)]
    [InlineData("ChangeFormationId", Archer, 7)]
    [InlineData("UpdateRoleSkin", Archer, 110014)]
    [InlineData("MakeRoleWithFragments", Knight, 1)]
    [InlineData("make_role_skin_fragments", 110014)]
    [InlineData("CheckUserRoles", "100005,100008")]
    [InlineData("UnlockSkills", 10100)]
    [InlineData("UnlockParts", 7001)]
    [InlineData("ExchangeSkillWithCards", 2020010, -5)]
    [InlineData("UpdatePartSkin", 7000, 170009)]
    [InlineData("UpdateCastleSkin", 1, 179001, 1)]
    [InlineData("UpdateCastleSkin", 2, 179000, 2)]
    [InlineData("UpdateCastleFormation", 0)]
    [InlineData("UpdateBuildLevel", 5, 0)]
    [InlineData("GetBoxPrizeByKey", 1)]
    public void What_a_player_does_not_have_is_refused(string call, params object[] arguments) => ann.Refused(call, arguments);

    /// <summary>
    /// The restart replaces the server, so the test logs in anew instead of using `ann`. Sending
    /// the starting deck and castle back shows that they pass the checks applied to a player's own.
    /// </summary>
    [Fact]
    public void A_veteran_owns_everything_and_could_save_what_it_starts_with()
    {
        Restart(veteran: true);
        var veteran = LogIn();
        Assert.Equal(Heroes.All.Length, veteran.Call<object[]>("GetAllRoles").Length);
        Assert.Equal(Card.All(CardKind.Skill).Count(), veteran.Call<Hashtable>("GetUserMargeInfos").GetValList<int>("unlocks")!.Count);
        veteran.Call("UpdateFormation", 1, veteran.Read(player => player.Get<Decks>().Played.Join(',')), Archer, 0);
        veteran.Call("InsertCastleComs", veteran.Read(player => player.Get<Castles>().Played.Parts), 1, 1);
        veteran.Call("UpdateRoleSkin", Archer, 110014);
    }
}
