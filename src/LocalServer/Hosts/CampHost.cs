using Microsoft.AspNetCore.Http;

namespace Keepfall.LocalServer;

/// <summary>What clients ask for every half minute about the two camps: the times of the round, the prizes for places, and the rules.</summary>
sealed class CampHost(GameServer server)
{
    public const string Root = StoreHost.Root + "/config/activity";

    public Task Answer(HttpContext context)
    {
        var now = server.Clock.GetLocalNow();
        var round = CampRound.At(now);
        var prizes = CampCalls.Rows("camp_rank");
        return WebHost.WriteJson(context.Response, Message.ValueOf(new
        {
            enroll_begin = CampCalls.Seconds(round.Begin, now.Offset),
            enroll_end = CampCalls.Seconds(round.SignUpEnd, now.Offset),
            act_begin = CampCalls.Seconds(round.FightsBegin, now.Offset),
            act_end = CampCalls.Seconds(round.FightsEnd, now.Offset),
            rank_rewards = prizes,
            left_camp_rewards = prizes,
            right_camp_rewards = prizes,
            act_rule = string.Join(
                "\n\n", Tables.Parameters.Text("camp_rule").Split('|').Chunk(2).Select(static rule => $"<color=#C9463C>{rule[0]}</color>　{rule[1]}")),
        })!);
    }
}
