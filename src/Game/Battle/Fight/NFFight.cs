using System.Collections;

namespace Keepfall.Game;

/// <summary>The fight that is on.</summary>
public sealed class NFFight : QelSingleton<NFFight>
{
    /// <summary>The number of this client.</summary>
    public byte clientId;

    /// <summary>The room on the fight server.</summary>
    public int roomId;

    /// <summary>Which kind of fight it is.</summary>
    public string fightType = "";

    public readonly NFTeam teamL = new(TeamType.Left), teamR = new(TeamType.Right), teamM = new(TeamType.Middle);

    /// <summary>The side of the player who looks on.</summary>
    [RunTime] public NFTeam? currentTeam;

    /// <summary>The fight time when its opening show ended.</summary>
    [RunTime] public float startShowOverTime;

    /// <summary>A unit begins its life.</summary>
    public event QelEvent<NFUnitInfo>? OnCreateUnit;

    /// <summary>Trees stay where they are from now on.</summary>
    public bool fightEnd;

    /// <summary>How it ended; null while it goes on.</summary>
    public Hashtable? Result { get; private set; }

    /// <summary>The fight is against the game's own monsters, with level rules of its own.</summary>
    public static bool IsPve => current is { fightType: GamePara.FIGHT_TYPE_SIMPLE_PVE or GamePara.fightTypeCoinChallenge };

    public NFTeam GetTeam(TeamType type) => type switch { TeamType.Left => teamL, TeamType.Right => teamR, _ => teamM };

    /// <summary>Tells that a unit begins its life.</summary>
    public void RaiseCreateUnit(NFUnitInfo unit) => OnCreateUnit?.Invoke(unit);

    protected override void OnWake()
    {
        base.OnWake();
        NFUnit.InitID();
        (teamL.other, teamR.other) = (teamR, teamL);
        (teamL.others, teamR.others, teamM.others) = ([teamR, teamM], [teamL, teamM], [teamL, teamR]);
    }

    /// <summary>Ends the fight; only the first result counts.</summary>
    public void MyStop(Hashtable result)
    {
        if (Result is not null) return;
        Result = result;
        fightEnd = true;
        VServer.current?.fightServer.Close();
    }
}
