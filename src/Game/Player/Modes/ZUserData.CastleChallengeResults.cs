using System.Globalization;

namespace Keepfall.Game;

/// <summary>Results of the castle challenge. The last one is kept until a server has answered, and sent once more after the next login.</summary>
public sealed partial class ZUserData
{
    const string EndCastleFight = "CastlePveEndFight";

    string KeptCastleResult => "CastleChallengeResult " + userId;

    /// <param name="deck">The parts brought along, separated by |.</param>
    /// <param name="run">A number of the fight's own. However often it is sent, it counts once.</param>
    public void SendCastleResult(int level, int stars, string deck, float seconds, int run, Action<int, object?> callback)
    {
        if (ZServer.instance is not { } server) return;
        Settings.Set(KeptCastleResult, string.Create(CultureInfo.InvariantCulture, $"{level};{stars};{deck};{seconds};{run}"));
        server.Call(EndCastleFight, (code, reply) =>
        {
            ForgetIfAnswered(code);
            // The player's place may have changed.
            CastleChallengeEndlessRankDatas.Remove(level);
            callback(code, reply);
        }, level, stars, deck, seconds, run);
    }

    /// <summary>Null when there is none.</summary>
    public QelRequest? SendKeptCastleResult()
    {
        if (Settings.Text(KeptCastleResult).Split(';') is not [var level, var stars, var deck, var seconds, var run]) return null;
        var request = ZServer.instance?.InvokWithoutDialog(
            EndCastleFight, HashtableTool.ConvertT(level, 0), HashtableTool.ConvertT(stars, 0), deck, HashtableTool.ConvertT(seconds, 0f),
            HashtableTool.ConvertT(run, 0));
        request?.OnComplate += (code, _) => ForgetIfAnswered(code);
        return request;
    }

    void ForgetIfAnswered(int code)
    {
        if (code != QelNetManager.NoReply) Settings.Delete(KeptCastleResult);
    }
}
