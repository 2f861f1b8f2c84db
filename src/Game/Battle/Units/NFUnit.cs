namespace Keepfall.Game;

/// <summary>Whatever takes part in a fight: heroes, parts of a castle, projectiles, areas. What it does is in its trees.</summary>
public partial class NFUnit : NFRunAbleWithMono, IQelPauseRoutine
{
    /// <summary>All units of the fight, also those that are gone, by the client that made them and their number there.</summary>
    static readonly Dictionary<(byte ClientId, int Id), NFUnitInfo> units = [];

    public readonly List<NFActionTree> actionTrees = [];

    public byte clientId;
    public int id;
    public int lv, quality;
    public string? templateId;
    public NFTeam? team;

    /// <summary>Its motion; null when it never moves.</summary>
    [RunTime] public NFTransform? trans;
    NFUnitInfo? uInfo;

    static NFUnit() => World.OnReset(units.Clear);

    public bool PauseRoutine { get; set; }

    public override void MyStart()
    {
        base.MyStart();
        // Events of the other client look for it.
        GetInfo();
    }

    public static NFUnitInfo? GetUnit(byte clientId, int id) => units.GetValueOrDefault((clientId, id));

    /// <summary>The record that outlives the unit; one that never ran has none.</summary>
    public NFUnitInfo? GetInfo()
    {
        if (uInfo is null && Active)
        {
            if (!units.TryGetValue((clientId, id), out uInfo)) units[(clientId, id)] = uInfo = new() { clientId = clientId, id = id };
            uInfo.unit = this;
        }
        return uInfo;
    }

    /// <summary>Whether this client decides what the unit does.</summary>
    public bool IsMyClient() => ZUserData.instance is not ({ isWatch: true } or { isReplay: true })
        && (NFFight.current is not { } fight || clientId == fight.clientId || NFFightSync.OtherIsSilent);

    /// <summary>Whether its trees write what they do to the fight log.</summary>
    public bool NeedLog() => false;

    public override string ToString() => $"Unit({templateId}-{id})\r\n";
}
