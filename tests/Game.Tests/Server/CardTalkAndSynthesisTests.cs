/*
 * Tests two features of skill cards through a player's calls: making cards from fragments, which
 * also fills boxes, and commenting on a card. Refused calls are followed by a look at the player's
 * items or the shown comment, to prove that nothing changed.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class CardTalkAndSynthesisTests : ServerTest
{
    const int Volley = 20010, Blast = 20012, VolleyFragment = Prize.SkillCards + Volley;

    [Theory]
    [InlineData(1, "20010,20010", 0)]
    [InlineData(1, "20010,20010", -1)]
    [InlineData(1, "20010,20010", int.MaxValue)]
    [InlineData(1, "20010,20010", 6)]
    [InlineData(1, "20010,20012", 1)]
    [InlineData(2, "20010,20010", 1)]
    [InlineData(1, "20010", 1)]
    public void A_bad_synthesis_takes_nothing(int type, string cards, int count)
    {
        var ann = LogIn();
        // Tops up to exactly 10 fragments, whatever a new player starts with. Six times two would
        // need 12, and int.MaxValue times two would overflow an int.
        ann.Grant(VolleyFragment, 10 - ann.Count(VolleyFragment));
        ann.Grant(Prize.SkillCards + Blast, 10);
        ann.Refused("CheckSkillPartHeCheng", type, cards, count);
        Assert.Equal((10, 0), (ann.Count(VolleyFragment), ann.Read(player => player.Get<Synthesis>().Progress)));
    }

    [Fact]
    public void Full_boxes_are_taken_once_and_the_rest_stays()
    {
        var ann = LogIn();
        ann.Grant(VolleyFragment, 90);
        ann.Call("CheckSkillPartHeCheng", 1, "20010,20010", 45);
        ann.Call("GetHeChengBoxPrize");
        ann.Refused("GetHeChengBoxPrize");
        // Of the 45 steps of progress, 40 went into full boxes and 5 stay, too few for the second
        // claim.
        Assert.Equal((10, 5), (ann.Count(ItemId.UniversalCard + 2), ann.Read(player => player.Get<Synthesis>().Progress)));
    }

    [Fact]
    public void A_comment_is_liked_once_and_a_new_one_replaces_it()
    {
        var (ann, bob) = (LogIn(), LogIn());
        ann.Call("PinglunSkill", Volley, "好用");
        bob.Call("DianzanSkillPinglunContent", Volley, 1, 3);
        bob.Refused("DianzanSkillPinglunContent", Volley, 1, 3);
        Assert.Equal("好用", Hot());
        ann.Refused("PinglunSkill", Volley, new string('长', 41));
        ann.Call("PinglunSkill", Volley, "一般");
        // The like went with the old comment, so the new one is not hot.
        Assert.Equal("", Hot());

        object? Hot() => ((Hashtable)bob.Call<Hashtable>("GetSkillPinglunDetail", Volley)["hot_pinglun"]!)["content"];
    }
}
