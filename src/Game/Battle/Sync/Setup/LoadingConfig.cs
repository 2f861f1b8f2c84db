using System.Collections;

namespace Keepfall.Game;

/// <summary>Finds an opponent, or takes the room that the server named, and sets the fight up.</summary>
public static partial class LoadingConfig
{
    /// <summary>The play types of <see cref="GamePara.FIGHT_SINGLE_TYPES"/> run on the client alone.</summary>
    public static readonly bool standalone = true;

    /// <summary>Lets the tutorial and other modes edit a fight's setup before it starts.</summary>
    public static QelEvent<FightDataStruct>? NewGuideResetHT;

    static LoadingConfig() => World.OnReset(static () => (Search, NewGuideResetHT) = (null, null));

    /// <summary>The latest search.</summary>
    public static FightSearch? Search { get; private set; }

    /// <summary>Enters a room on a fight server in the place of any search.</summary>
    /// <param name="close">Called when the player leaves the fight.</param>
    /// <param name="connection">2 for those who only watch.</param>
    public static void StartInFight(int roomId, string host, int port, string type, Action close, Hashtable? fight, int connection) =>
        Search = new(type, close, new Hashtable { ["room_id"] = roomId, ["host"] = host, ["port"] = port, ["fight"] = fight, ["connection"] = connection }, 0);

    /// <summary>Searches for an opponent. A local play type starts the practice fight instead.</summary>
    public static void OpenDialogTask(string type, Action close, Hashtable? room, int retry)
    {
        if (RunsAlone(type)) TrainingGround(type, startFight: true);
        else Search = new(type, close, room, retry);
    }

    /// <summary>Whether a play type needs no fight server.</summary>
    public static bool RunsAlone(string? type) => standalone && type is not null && GamePara.FIGHT_SINGLE_TYPES.Contains(type);
}
