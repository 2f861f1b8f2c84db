/*
 * Puts a logged-in sample player into a guild with four members and a few chat lines, so that
 * guild panels have something to show without a server. OnStart fills in the data, and Chat opens
 * the chat panel with an open request for goods. Member and Line build the tables that both the
 * formation and the messages rest on.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Shows what belongs to a guild and no screen opens yet, for the studio.</summary>
public sealed class GuildSamples : Component
{
    static readonly string[] names = ["麦田城主", "雪山小灯", "石榴骑士", "月光厨娘"];

    /// <summary>
    /// The first is asked for in the panel, the second in the chat line of type Request.
    /// </summary>
    static readonly int[] wanted = [20055, 20010];

    /// <summary>The drawer over the castle war.</summary>
    public void Chat()
    {
        var panel = Ui.Open<NewChatPanel>();
        panel?.myAsk.Open(new() { ["goods_id"] = wanted[0], ["count"] = 6, ["target_count"] = 10, ["end_time"] = GamePara.GetServerTimeTick() + 28_000 });
    }

    protected override void OnStart()
    {
        var player = SamplePlayer.Enter();
        // The index varies the members: weiwang falls from 1722 by 130 each to 1332, and is_online
        // runs 0, 1, 2, 0.
        player.SetUnionFormation(new()
        {
            ["id"] = 1001, ["name"] = "垒石公国", ["icon"] = "16", ["level"] = 3,
            ["members"] = names.Select(static (_, index) => new Hashtable(Member(index)) { ["weiwang"] = 1722 - 130 * index, ["is_online"] = index % 3 }).ToList(),
        });
        player.messageData.AddRange(
        [
            Line(1, UnionChatType.Normal, "二号城还剩一颗星，快补一刀！"),
            new(Line(2, UnionChatType.Request, "")) { ["skillid"] = wanted[1] },
            new(Line(2, UnionChatType.Fight, "")) { ["method"] = "CreatFightMes" },
            Line(3, UnionChatType.Normal, "我的进攻用完了，给大家煮了汤，打完回来喝。"),
        ]);
    }

    /// <summary>
    /// Positions run 0, 1, 2, 2: from the third member on they stay at 2.
    /// </summary>
    static Hashtable Member(int index) => new()
    {
        ["id"] = 20000 + index, ["name"] = names[index], ["head"] = 3002 + index, ["headbox"] = 4001, ["position"] = Math.Min(index, 2),
    };

    /// <summary>
    /// Starts from a copy of the member's table and adds the message. The member is an index into
    /// names, so it must be 0 to 3.
    /// </summary>
    static Hashtable Line(int member, UnionChatType type, string text) => new(Member(member))
    {
        ["type"] = (int)type, ["userid"] = 20000 + member, ["user_id"] = 20000 + member, ["msg"] = text, ["created_at"] = GamePara.GetServerTimeTick(),
    };
}
