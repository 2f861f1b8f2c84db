using System.Collections;

namespace Keepfall.Game;

/// <summary>The two camps, as the server told of them last.</summary>
public sealed partial class ZUserData
{
    /// <summary>The round, the prizes, the camps' points and the player's part. Empty until loaded.</summary>
    public Hashtable campGame { get; private set; } = [];

    /// <summary>"left" or "right"; empty for somebody who doesn't take part.</summary>
    public string camp => CampUser.GetVal("camp", "");

    public int camp_all_rank => campGame.GetVal("camp_all_rank", 0);

    public int camp_user_rank => campGame.GetVal("camp_user_rank", 0);

    Hashtable? CampUser => campGame["user_info"] as Hashtable;

    public QelRequest FlushCampGame(Action? callback = null) => Load("InitGame", data => campGame = Record(data), callback);

    /// <param name="number">1 for the left camp, 2 for the right one.</param>
    public QelRequest JoinCamp(int number, UiRect? from, Action? callback) => Claim("PointGameApply", [number], from, callback);

    /// <summary>Claims a prize for points.</summary>
    public QelRequest GetCampPrize(int id, UiRect? from, Action? callback) => Claim("GetGamePrize", [id], from, callback);

    /// <summary>Loads a ranking: "all", or that of a camp.</summary>
    public QelRequest GetCampRanking(string list, Action<Hashtable> callback) => Ask("CampRankType", [list], Record, callback, mask: false);

    /// <summary>How many tickets of a kind the player has.</summary>
    /// <param name="isDouble">Those that count twice.</param>
    public int CampTickets(bool isDouble) => CampUser.GetVal(isDouble ? "doble_ticket" : "ticket", 0);

    /// <summary>Whether the prize for points in that place of their table was received. One that the server doesn't tell of counts as received.</summary>
    public bool CampPrizeTaken(int index)
    {
        var states = CampUser.GetVal("score_rewards", "");
        return index >= states.Length || states[index] != '1';
    }
}
